#include "samples/interface/InterfaceScene.h"

#include "engine/audio/AudioSource.h"
#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"

#include <gtest/gtest.h>

using namespace Engine;

TEST(InterfaceScene, CollectsACoinWithEachTapOnScreensOfEveryShape)
{
    for (const auto [width, height] : {std::pair(540, 1168), std::pair(768, 1024)}) {
        SCOPED_TRACE(testing::Message() << width << " x " << height);
        TestHost host({.width = width, .height = height});
        StartInterfaceScene();
        host.Step();
        const SceneObject& view = Scene::FindAny<Canvas>()->GetSceneObject();
        for (int i = 0; i < 3; ++i)
            host.Tap(*view.FindDescendant("Panel/Collect"));
        EXPECT_TRUE(view.FindDescendant("Panel/Collect")->Find<AudioSource>()->IsPlaying());
        EXPECT_EQ(view.FindDescendant("Coins/Label")->Find<TextLabel>()->Text(), "3");
        EXPECT_EQ(view.FindDescendant("Panel/Progress/Fill")->Find<Image>()->FillAmount(), 0.3f);
        host.Tap(*view.FindDescendant("Empty"));
        EXPECT_EQ(view.FindDescendant("Coins/Label")->Find<TextLabel>()->Text(), "0");
    }
}
