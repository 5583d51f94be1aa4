/*
 * Checks three separate pieces of the audio set-up: the list of button sounds, the search for
 * sound paths through the type registry, and the stored time of the menu music.
 */
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "presentation/audio/MenuSoundDefinitions.h"
#include "presentation/audio/SoundEffectsSetup.h"
#include "presentation/audio/internal/ClientAudioSettings.h"
#include "runtime/preferences/KorvanePlayerPrefs.h"
#include "tests/presentation/audio/GameSound.h"

using namespace KorvaneModules::Audio;
using testing::ElementsAre;

namespace {

struct HarbourSounds final : ISoundEffectsSetup {
    std::vector<std::string> SoundEffectDefinitionPaths() const override { return {"Gulls", "Horns"}; }
    // Declares the base class to the type registry, through which the set-up finds its
    // implementations.
    static void Describe(Engine::TypeDescription<HarbourSounds>& type) { type.Is<ISoundEffectsSetup>(); }
};

} // namespace

TEST(AudioDefinitions, SettingAButtonSoundPadsTheListAndNeverShortensIt)
{
    const Engine::TestHost host;
    const auto click = SfxAudioAssets().GetMenuSoundDefinitions()->GetButtonSoundEffect(ButtonSound::Normal);
    ASSERT_TRUE(click);
    MenuSoundDefinitions definitions;
    definitions.SetButtonSoundEffect(ButtonSound::Back, click);
    // Back has index 1 and Selection index 3, so each call fills the gap before its place with an
    // empty entry and keeps what was there.
    definitions.SetButtonSoundEffect(ButtonSound::Selection, click);
    EXPECT_THAT(definitions.buttonSounds, ElementsAre(nullptr, click, nullptr, click));
}

TEST(AudioDefinitions, TheSetupListsThePathsOfTheClassesAmongTheAudiosTypes)
{
    // A type stays registered for the rest of the process. When the test is repeated, the list is
    // no longer empty at first, so this part runs only once. The class joins the module of
    // MenuSoundDefinitions, as that is where the search looks.
    if (!Engine::Types::Find(typeid(HarbourSounds))) {
        EXPECT_TRUE(SoundEffectsSetup::SoundEffectDefinitionPaths().empty());
        const_cast<Engine::TypeModule*>(Engine::Types::Find(typeid(MenuSoundDefinitions))->module)
            ->Add<HarbourSounds>();
    }
    EXPECT_THAT(SoundEffectsSetup::SoundEffectDefinitionPaths(), ElementsAre("Gulls", "Horns"));
}

TEST(AudioDefinitions, TheTimeOfTheMenuMusicIsStoredUnderItsKey)
{
    Engine::TestHost host;
    KorvaneModules::AudioSystem::PersistedAudioSettings().SaveMenuMusicTime(12.5f);
    // The restart makes sure that the value is read from storage and not from the settings object
    // that saved it.
    host.QuitAndRestart();
    EXPECT_EQ(KorvanePlayerPrefs::GetFloat("AudioManager_menumusic_time"), 12.5f);
}
