#pragma once

#include <cstdint>
#include <string>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// The ids of this session and of the one before, which may be that of the last run. A missing or damaged one is
/// made up.
class SessionIdRepository {
public:
    SessionIdRepository();

    int64_t GetPreviousSessionId() const;
    int64_t GetCurrentSessionId() const;
    void NewSession();

private:
    std::string lastSessionId;
    std::string currentSessionId;
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
