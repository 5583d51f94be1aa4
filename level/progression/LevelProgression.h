#pragma once

#include "composition/ISystemComposer.h"
#include "services/settings/IUserSettings.h"

namespace KorvaneModules::Quarlow {

/// The player's place in the sequence of main levels.
class ILevelProgression {
public:
    virtual ~ILevelProgression() = default;

    /// Of this entry only: after a restore nobody raises it any more. To know the level, ask the getter.
    virtual Event<ILevelProgression&>& LevelProgressionChanged() = 0;
    /// Of the next main level to play, from 0.
    virtual int MainLevelIndex() const = 0;
    /// What the player sees: from 1.
    virtual int MainLevelNumber() const = 0;
    virtual void ProgressToNextMainLevel() = 0;
    /// By number; raises nothing.
    virtual void SetNextLevelToPlay(int levelNumber) = 0;
};

class ILevelProgressionGetter {
public:
    virtual ~ILevelProgressionGetter() = default;
    /// The entry of this moment: it is replaced when settings are restored, so ask each time.
    virtual Ref<ILevelProgression> Get() = 0;
};

/// The entry in the player's settings.
class LevelProgression final : public ILevelProgression, public Korvane::IPersistableState<LevelProgression> {
public:
    void AddUserSettings(const Ref<Korvane::IUserSettings>& store) { userSettings = store; }

    Event<ILevelProgression&>& LevelProgressionChanged() override { return levelProgressionChanged; }
    /// Files from elsewhere may hold one that nobody can have reached, below 0 or beyond a million. It reads as 0, so
    /// that any other wins a merge with it.
    int MainLevelIndex() const override;
    int MainLevelNumber() const override { return MainLevelIndex() + 1; }
    void ProgressToNextMainLevel() override;
    void SetNextLevelToPlay(int levelNumber) override;
    /// The further progress wins.
    void MergeFromOther(const LevelProgression& newest, const Ref<LevelProgression>& last) override;

    static void Describe(TypeDescription<LevelProgression>& type);

private:
    int mainLevelIndex = 0;
    Engine::WeakRef<Korvane::IUserSettings> userSettings; // the store owns this entry
    Event<ILevelProgression&> levelProgressionChanged;
};

class LevelProgressionGetter final : public ILevelProgressionGetter {
public:
    explicit LevelProgressionGetter(Ref<Korvane::IUserSettings> userSettings);
    Ref<ILevelProgression> Get() override;

private:
    Ref<Korvane::IUserSettings> userSettings;
};

class LevelProgressionSystem final : public SystemComposition::ISystemComposer {
public:
    explicit LevelProgressionSystem(Ref<Korvane::IUserSettings> userSettings);

    Ref<ILevelProgressionGetter> levelProgressionGetter;

    static void Describe(TypeDescription<LevelProgressionSystem>& type);
};

} // namespace KorvaneModules::Quarlow
