#pragma once

namespace KorvaneModules::CrashReporting {

class ICrashReporter {
public:
    virtual ~ICrashReporter() = default;

    /// By an exception or a fatal signal. A run that was killed hasn't crashed.
    virtual bool DidCrashInLastSession() const = 0;
};

} // namespace KorvaneModules::CrashReporting
