#pragma once

#include <string>
#include <vector>

/// Hears what packages write through `KorvaneLogging::Log` while it lives; the game itself drops that.
class PackageLog {
public:
    PackageLog();
    PackageLog(const PackageLog&) = delete;
    ~PackageLog();

    /// Those that hold `part`, each as "Error Category: message".
    std::vector<std::string> Lines(const std::string& part = "") const;

private:
    class Transport;

    std::vector<std::string> lines;
};
