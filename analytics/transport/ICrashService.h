#pragma once

namespace KorvaneModules::Analytics {

/// What analytics wants to know of crashes.
class ICrashService {
public:
    virtual ~ICrashService() = default;

    virtual bool DidCrashInLastSession() const = 0;
};

} // namespace KorvaneModules::Analytics
