/*
 * Uses the interface sample as a player would: tapping buttons, claiming a row and switching music
 * and sounds. The fixture starts the scene and looks up parts by name, and the tests read the
 * results from labels, positions and the audio state. Settings must outlast a restart, so one test
 * quits and starts the scene again several times.
 */
#include "samples/interface/InterfaceScene.h"

#include "engine/audio/Audio.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/TextLabel.h"
#include "presentation/audio/AudioToggleButtons.h"
#include "presentation/audio/GameAudio.h"
#include "presentation/elements/ObjectQueries.h"
#include "presentation/elements/UIList.h"

#include <gtest/gtest.h>

using namespace Engine;
using Client::Quarlow::GameAudio;
using Query = Client::SceneObjectQueryExtensions;

namespace {

struct InterfaceScene : testing::Test {
    InterfaceScene() { Start(); }

    void Start()
    {
        StartInterfaceScene();
        host.Run(0.6f); // until it takes presses
    }
    static SceneObject& Part(std::string_view name)
    {
        // The first match in the order of the roots wins. A missing part throws, which ends the
        // test with its name instead of using an empty handle.
        for (const auto& root : Scene::Current().Roots()) {
            if (const Handle<SceneObject> found = Query::Q(*root, name))
                return *found;
        }
        throw std::runtime_error("There is no " + std::string(name));
    }
    void OpenSettings()
    {
        host.Tap(Part("Settings"));
        host.Run(0.6f);
    }
    static std::string Coins() { return Query::Q<TextLabel>(Part("Coins"))->Text(); }

    TestHost host;
};

} // namespace

TEST_F(InterfaceScene, AButtonGivesWayAndSoundsUnderTheFingerAndComesBack)
{
    const UiRect& face = *Query::Q<UiRect>(Part("Collect"), "Face");
    // Corners are compared because the face moves within the button; this copy keeps the place at
    // rest.
    const Vector3 rest = face.WorldCorners()[2];
    host.Tap(Part("Collect"));
    EXPECT_LT(face.WorldCorners()[2].y, rest.y - 5.0f);
    EXPECT_EQ(Audio::Current().PlayingSources().size(), 1u);
    EXPECT_EQ(Coins(), "1");
    host.Run(0.5f);
    EXPECT_LT(Distance(face.WorldCorners()[2], rest), 0.01f);
}

TEST_F(InterfaceScene, ARowOfTheListIsClaimedOnce)
{
    host.Tap(Part("RowsTab"));
    const Handle<Client::UIList> list = Scene::FindAny<Client::UIList>();
    ASSERT_EQ(list->GetItems().size(), 201u);
    SceneObject& claim = *Query::Q(list->Get(3)->GetSceneObject(), "Claim");
    host.Tap(claim);
    // The second tap must pay nothing, so one coin is expected after both.
    host.Tap(claim);
    EXPECT_EQ(Coins(), "1");
}

TEST_F(InterfaceScene, MusicAndSoundsAreOffAtOnceAndAfterARestartAndCanBeSwitchedOnAgain)
{
    for (const auto& [name, isOn] :
        {std::pair("Music", &GameAudio::MusicEnabled), std::pair("Sounds", &GameAudio::SoundEnabled)}) {
        SCOPED_TRACE(name);
        OpenSettings();
        host.Tap(Part(name));
        EXPECT_FALSE(isOn());
        // Only one of the two may have changed, which holds because each pass begins with both on.
        EXPECT_NE(GameAudio::MusicEnabled(), GameAudio::SoundEnabled());

        host.QuitAndRestart();
        // The restart ends the scene, so it has to be built again and its parts looked up anew.
        Start();
        EXPECT_FALSE(isOn());
        OpenSettings();
        EXPECT_TRUE(Query::Q(Part(name), "Off")->IsActive());
        host.Tap(Part(name));
        EXPECT_TRUE(isOn());
        EXPECT_FALSE(Query::Q(Part(name), "Off")->IsActive());
        // The setting is on again by now; the restart also closes the settings, so that the next
        // pass can open them.
        host.QuitAndRestart();
        Start();
    }
}
