/*
 * Describes and loads the authored audio data: settings of the music player, flow music and button
 * sounds. Button sounds lie in a list whose index is the numeric value of ButtonSound, so
 * reordering that enum would give stored sounds to other buttons.
 */
#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"
#include "presentation/audio/FlowMusicDefinitions.h"
#include "presentation/audio/MenuSoundDefinitions.h"
#include "presentation/audio/MusicPlayerSettings.h"

namespace Quobelt::AudioCore {

void MusicPlayerSettings::Describe(TypeDescription<MusicPlayerSettings>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&MusicPlayerSettings::fadeDuration>("fadeDuration")
        .Stored<&MusicPlayerSettings::dockMusicVolume>("dockMusicVolume")
        .Stored<&MusicPlayerSettings::dockFadeDuration>("dockFadeDuration");
}

} // namespace Quobelt::AudioCore

namespace KorvaneModules::Audio {

Ref<FlowMusicDefinitions> MusicAudioAssets::GetFlowMusicDefinitions()
{
    // Nothing is kept here: each call asks Resources for the asset by its name.
    return Engine::Resources::Load<FlowMusicDefinitions>("FlowMusicDefinitions");
}

void FlowMusicDefinitions::Describe(TypeDescription<FlowMusicDefinitions>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&FlowMusicDefinitions::MainFlowMusic>("MainFlowMusic")
        .Stored<&FlowMusicDefinitions::levelMusic>("levelMusic");
}

// A free function, since an enum cannot have a static member as the classes do.
void Describe(TypeDescription<ButtonSound>& type)
{
    type.Value(ButtonSound::Normal, "Normal")
        .Value(ButtonSound::Selection, "Selection")
        .Value(ButtonSound::Confirmation, "Confirmation")
        .Value(ButtonSound::Back, "Back")
        .Value(ButtonSound::Create, "Create")
        .Value(ButtonSound::Deselection, "Deselection");
}

Ref<Quobelt::AudioCore::SoundEffectAsset> MenuSoundDefinitions::GetButtonSoundEffect(ButtonSound sound) const
{
    const auto place = static_cast<size_t>(sound);
    // Null for a sound beyond the list. The cast makes a negative value huge, so it ends up here
    // too.
    return place < buttonSounds.size() ? buttonSounds[place] : nullptr;
}

void MenuSoundDefinitions::SetButtonSoundEffect(ButtonSound sound, Ref<Quobelt::AudioCore::SoundEffectAsset> asset)
{
    const auto place = static_cast<size_t>(sound);
    // Grows just far enough: setting value 3 in an empty list makes four places, of which 0 to 2
    // stay empty.
    if (place >= buttonSounds.size())
        buttonSounds.resize(place + 1);
    buttonSounds.at(place) = std::move(asset);
}

Ref<MenuSoundDefinitions> MenuAudioAssets::GetMenuSoundDefinitions()
{
    return Engine::Resources::Load<MenuSoundDefinitions>("MenuSoundDefinitions");
}

void MenuSoundDefinitions::Describe(TypeDescription<MenuSoundDefinitions>& type)
{
    // Marked optional, unlike the fields of the other assets here; with an empty list every button
    // sound is null.
    type.Is<Engine::DataAsset>().Stored<&MenuSoundDefinitions::buttonSounds>("buttonSounds", Engine::Optional);
}

} // namespace KorvaneModules::Audio
