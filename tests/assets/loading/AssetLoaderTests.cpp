/*
 * Packs a template and a data asset into a bundle file and gets them back through AssetLoader. A
 * requested path is reduced to its bare file name, and the result may be asked for as a component
 * or by an interface. The modifier sees the root object of a template before the test looks at the
 * result.
 */
#include "assets/loading/AssetLoader.h"

#include "assets/loading/AssetHashing.h"
#include "assets/loading/TagCategoryAssets.h"
#include "engine/resources/AssetBundleWriter.h"
#include "engine/testing/TestHost.h"

#include <gmock/gmock.h>

TEST(AssetLoader, FindsComponentsAndInterfacesByFileNameAndShowsOnlyTemplatesToTheModifier)
{
    using KorvaneModules::AssetModels::AssetLoader;
    const Engine::TestHost host;
    const std::string file = host.Home() + "/things.bundle";
    Engine::AssetBundleWriter()
        .Add("Box.json", R"({"kind": "template", "components": [{"type": "ForceNewHash", "version": 3}]})")
        .Add("Paints.json", R"({"kind": "data", "type": "ColorTags", "tagsList": ["Red"]})")
        .Write(file);
    const auto bundle = Engine::AssetBundle::LoadFromFile(file);
    std::vector<std::string> shown;
    const auto modifier = [&shown](Engine::SceneObject& root) { shown.push_back(root.Name()); };

    using KorvaneModules::AssetHashing::ForceNewHash;
    // "Any/Folder/" is nowhere in the bundle: folder and extension are dropped, which leaves
    // "Box".
    EXPECT_EQ(AssetLoader::GetAsset<ForceNewHash>(*bundle, "Any/Folder/Box.template", modifier)->version, 3);
    using KorvaneModules::AssetTags::ITagCategoryAsset;
    EXPECT_TRUE(
        AssetLoader::GetAssetImplementingType<ITagCategoryAsset>(*bundle, "Paints.asset", modifier)->HasTag("red"));
    // Both calls passed the modifier, but a data asset has no root object to show.
    EXPECT_THAT(shown, testing::ElementsAre("Box"));
    // Paints exists but is no SceneObject, so the load gives null, and the message names it
    // without its extension.
    EXPECT_THAT([&] { AssetLoader::GetAsset<Engine::SceneObject>(*bundle, "Paints.asset"); },
        testing::ThrowsMessage<std::runtime_error>("Null object loaded from asset bundle : Paints"));
}
