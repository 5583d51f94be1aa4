/*
 * Checks assets that are loaded from the content folder: the build properties with their fallback,
 * the path rule of singleton assets and references that load by name and kind. Each host decides
 * which content folder is in use, so it must exist before an asset is asked for.
 */
#include "engine/storage/Files.h"
#include "engine/testing/TestHost.h"
#include "runtime/constants/BuildSupportSystem.h"

#include "foundation/assets/ResourceReferences.h"
#include <gtest/gtest.h>

using namespace KorvaneModules::BuildSupport;

namespace {

Engine::Ref<IBuildProperties> FromBuilder()
{
    return Engine::Cast<BuildSupportSystem>(BuildSupportSystemBuilder().Build())->buildProperties;
}

// Has no asset path, so asking for its instance logs an error and gives nothing.
struct Homeless final : SingletonAsset<Homeless> { };

} // namespace

TEST(BuildProperties, AreOneAssetOfTheContent)
{
    Engine::TestHost host;
    EXPECT_EQ(FromBuilder()->GetBuildId(), -1);
    EXPECT_EQ(FromBuilder(), FromBuilder());
    EXPECT_EQ(host.Count(Engine::LogKind::Error), 0u);
}

TEST(BuildProperties, AMissingFileGivesBuildIdMinusOneAndIsLogged)
{
    Engine::TestHost::Options options;
    options.content = testing::TempDir() + "/EmptyContent";
    // The folder exists but is empty, so what fails is finding the asset and not the folder.
    Engine::Files::CreateFolder(options.content);
    Engine::TestHost host(options);
    host.ExpectError("the build id is -1");
    EXPECT_EQ(FromBuilder()->GetBuildId(), -1);
    EXPECT_EQ(host.Count(Engine::LogKind::Error), 1u);
}

TEST(SingletonAsset, LiesBelowResourcesUnderItsPathWithoutEnding)
{
    EXPECT_EQ(BuildProperties::AssetPathToResourcePath("Assets/Resources/BuildProperties.asset"), "BuildProperties");
    // Just the last ending is cut off: "A/B.c.asset" becomes "A/B.c", with its folder kept.
    EXPECT_EQ(BuildProperties::AssetPathToResourcePath("Assets/Resources/A/B.c.asset"), "A/B.c");
}

TEST(SingletonAsset, IsNoneForAClassWithoutAPath)
{
    Engine::TestHost host;
    host.ExpectError("class needs");
    EXPECT_FALSE(Homeless::Instance());
    EXPECT_EQ(host.Lines().back().text, "Homeless class needs [SingletonAssetPath] attribute!");
}

TEST(ResourceReferences, LoadWhatTheyNameOnlyWhenItIsOfTheirKind)
{
    const Engine::TestHost host;
    EXPECT_EQ(TextAssetResource{"RawModelToTier"}.TextAsset(), "{}");
    // The name belongs to an asset of another kind, which gives null instead of a wrongly typed
    // object.
    EXPECT_FALSE(TextAssetResource{"BuildProperties"}.TextAsset());
    EXPECT_FALSE(TextureResource{"RawModelToTier"}.GetTexture());
}
