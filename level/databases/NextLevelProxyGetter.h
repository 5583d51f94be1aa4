#pragma once

#include "composition/ISystemComposer.h"
#include "foundation/EngineNames.h"

#include <optional>
#include <string>
#include <string_view>

namespace KorvaneModules {
namespace LevelAbstractions {
class ILevelProxy;
}
namespace LevelAssetFramework {
class ILevelAssetDatabase;
class ILevelAssetDatabaseGetter;
} // namespace LevelAssetFramework
namespace Quarlow {
class ILevelProgressionGetter;
}
} // namespace KorvaneModules

namespace Client {
namespace EOC {
class EndOfContentLoop;
}

/// Tells the menus which level comes next.
class ICurrentLevelPlayingContextRetriver {
public:
    virtual ~ICurrentLevelPlayingContextRetriver() = default;
    virtual Ref<KorvaneModules::LevelAbstractions::ILevelProxy> GetCurrentLevelProxy() = 0;
};
} // namespace Client

namespace Client::Quarlow {

class QuarlowLevelProxy;

/// Chooses the level of a session that is about to start. Nobody asks it about one that runs: that has its own.
class INextLevelProxyGetter {
public:
    virtual ~INextLevelProxyGetter() = default;

    /// A forced level, else the next main level, else, when all are beaten, the next one of the loop.
    virtual Ref<QuarlowLevelProxy> Get() = 0;
    /// From now on this one, until it is cleared. An index beyond the ends means the first or last level.
    virtual void ForceNextLevel(int index, std::string_view flowContext) = 0;
    virtual void ClearForcedLevels() = 0;
    virtual bool HasForcedLevel() const = 0;
};

class NextLevelProxyGetter final : public INextLevelProxyGetter, public ICurrentLevelPlayingContextRetriver {
public:
    NextLevelProxyGetter(Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter,
        Ref<EOC::EndOfContentLoop> endOfContentLoop,
        KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter& levelAssetDatabaseGetter);

    Ref<QuarlowLevelProxy> Get() override;
    void ForceNextLevel(int index, std::string_view flowContext) override;
    void ClearForcedLevels() override { forced.reset(); }
    bool HasForcedLevel() const override { return forced.has_value(); }

    Ref<KorvaneModules::LevelAbstractions::ILevelProxy> GetCurrentLevelProxy() override;

private:
    struct ForcedLevel {
        int index;
        std::string flowContext;
    };

    const Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabase> database;
    const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter> levelProgressionGetter;
    const Ref<EOC::EndOfContentLoop> endOfContentLoop;
    std::optional<ForcedLevel> forced;
};

class NextLevelProxySystem final : public KorvaneModules::SystemComposition::ISystemComposer {
public:
    NextLevelProxySystem(const Ref<KorvaneModules::Quarlow::ILevelProgressionGetter>& levelProgressionGetter,
        const Ref<EOC::EndOfContentLoop>& endOfContentLoop,
        const Ref<KorvaneModules::LevelAssetFramework::ILevelAssetDatabaseGetter>& levelAssetDatabaseGetter);

    Ref<INextLevelProxyGetter> nextLevelProxyGetter;
    Ref<ICurrentLevelPlayingContextRetriver> currentLevelPlayingContextRetriver;

    static void Describe(TypeDescription<NextLevelProxySystem>& type);
};

} // namespace Client::Quarlow
