#pragma once

#include <string>
#include <string_view>
#include <unordered_set>
#include <vector>

namespace Engine {

/// Where faults of content files go: into the log, each line once in a run, or to the content check while one runs.
class ContentFaults {
public:
    /// `place` names file, object and field.
    static void Report(const std::string& place, std::string_view fault);
    /// Whether something has been said about the place.
    static bool IsKnown(const std::string& place);
    static bool IsChecking();
    static void Restart();

    /// Collects instead of logging as long as it lives.
    class Collector {
    public:
        Collector();
        ~Collector();
        Collector(const Collector&) = delete;

        std::vector<std::string> lines;

    private:
        friend class ContentFaults;
        std::unordered_set<std::string> places;
        std::unordered_set<std::string> said;
    };
};

} // namespace Engine
