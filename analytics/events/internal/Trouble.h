#pragma once

#include <exception>
#include <string_view>

namespace KorvaneModules::KorvaneAnalyticsModule {

/// What goes wrong in analytics must not spoil the game, nor fill the log: each kind is told once in a run. Main
/// thread only.
class Trouble {
public:
    enum class Kind { Storage, DamagedRecord, Feature };

    /// With each service. `raisesErrors`: `Tolerate` lets errors through.
    static void Restart(bool raisesErrors);

    static void Report(Kind kind, std::string_view what);

    /// Runs code of a feature. Developers get its error; for players it is reported, and the caller goes on.
    template <class Work> static void Tolerate(const Work& work)
    {
        if (RaisesErrors())
            return work();
        try {
            work();
        } catch (const std::exception& error) {
            Report(Kind::Feature, error.what());
        }
    }

private:
    static bool RaisesErrors();
};

} // namespace KorvaneModules::KorvaneAnalyticsModule
