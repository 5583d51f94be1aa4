/*
 * Ties what a button does to the sound it makes, through an authored list with one place for each
 * ButtonSound. Two provider interfaces hand out the same type of definitions.
 */
#pragma once

#include "presentation/audio/SoundEffectAsset.h"

#include <cstdint>
#include <vector>

namespace KorvaneModules::Audio {

/// What a button does, as it is heard.
enum class ButtonSound : int32_t {
    // The numbers are places in buttonSounds: Back = 3 means the fourth entry. Renumbering or
    // inserting in between would give existing lists the wrong sounds, so new values belong at the
    // end.
    Normal = 0,
    Selection = 1,
    Confirmation = 2,
    Back = 3,
    Create = 4,
    Deselection = 5,
};

void Describe(TypeDescription<ButtonSound>& type);

class MenuSoundDefinitions final : public Engine::DataAsset {
public:
    /// In the order of `ButtonSound`; missing ones are silent.
    std::vector<Ref<Quobelt::AudioCore::SoundEffectAsset>> buttonSounds;

    Ref<Quobelt::AudioCore::SoundEffectAsset> GetButtonSoundEffect(ButtonSound sound) const;
    void SetButtonSoundEffect(ButtonSound sound, Ref<Quobelt::AudioCore::SoundEffectAsset> asset);

    static void Describe(TypeDescription<MenuSoundDefinitions>& type);
};

class IMenuAudioAssets {
public:
    virtual ~IMenuAudioAssets() = default;
    virtual Ref<MenuSoundDefinitions> GetMenuSoundDefinitions() = 0;
};

class MenuAudioAssets final : public IMenuAudioAssets {
public:
    Ref<MenuSoundDefinitions> GetMenuSoundDefinitions() override;
};

class ISfxAudioAssets {
public:
    virtual ~ISfxAudioAssets() = default;
    virtual Ref<MenuSoundDefinitions> GetMenuSoundDefinitions() = 0;
};

class SfxAudioAssets final : public ISfxAudioAssets {
public:
    // Asks a temporary MenuAudioAssets on each call, so both providers get their definitions in
    // the same way.
    Ref<MenuSoundDefinitions> GetMenuSoundDefinitions() override { return MenuAudioAssets().GetMenuSoundDefinitions(); }
};

} // namespace KorvaneModules::Audio
