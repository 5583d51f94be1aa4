/*
 * Writes small JSON assets and checks how they are read as tags, databases and types. The
 * fixture's files go through Resources, from which the tests load them directly or by way of the
 * database loader. Tags and ids are compared without regard to case, while categories are grouped
 * by their exact class. The last test asks TypeQuery and TypeAndNameList what an asset can be used
 * as, which differs between data assets and templates with components.
 */
#include "assets/loading/AssetModelManifest.h"
#include "assets/loading/ResourcesTagsDatabaseLoader.h"
#include "assets/loading/TagsAsset.h"
#include "assets/loading/TypeAndNameList.h"
#include "assets/loading/TypeQuery.h"
#include "engine/resources/Resources.h"
#include "engine/types/Types.h"
#include "fibers/Fiber.h"
#include "tests/support/WrittenContent.h"

#include <gmock/gmock.h>

using namespace KorvaneModules;
using namespace KorvaneModules::AssetModels;
using namespace KorvaneModules::AssetTags;
using Engine::Resources;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::ThrowsMessage;

namespace {

// The members are made before the constructor's body writes the files, so the host is already
// started and the loader already exists while its folder is still empty. A loader that read the
// folder in its constructor would find nothing.
class AssetDescriptions : public testing::Test {
protected:
    AssetDescriptions()
    {
        // A has two categories of one class with another between them, which tests both grouping
        // and order. B repeats the id of A without any categories, so their sizes of 3 and 0 tell
        // which one was kept.
        content.Write("Tags/A.json", R"({"kind": "data", "type": "TagsDatabase", "databaseId": "main",
            "tagCategoryAssets": [{"type": "ThemeTags", "tagsList": ["Beach"]}, {"type": "ColorTags", "tagsList": ["Red"]},
                {"type": "ThemeTags", "tagsList": ["Snow"]}]})");
        content.Write("Tags/B.json", R"({"kind": "data", "type": "TagsDatabase", "databaseId": "main"})");
        content.Write("Tags/C.json", R"({"kind": "data", "type": "TagsDatabase", "databaseId": "empty"})");
        content.Write("Toy.json", R"({"kind": "data", "type": "TagsDefinition", "id": "toy", "definitionName": "Toys",
            "tags": ["Red"], "sets": [{"tags": ["Blue"]}]})");
        content.Write("Ball.json", R"({"kind": "template",
            "components": [{"type": "ForceNewHash", "version": 2}, {"type": "TagsAsset", "definition": "@Toy"}]})");
    }

    WrittenContent content;
    Engine::TestHost& host = content.Start();
    ResourcesTagsDatabaseLoader loader{"Tags"};
};

} // namespace

TEST_F(AssetDescriptions, ATemplateHasTheTagsOfItsDefinitionInAnyCase)
{
    const auto tagged = TypeQuery::FindImplementationOfTypeOnAsset<ITagsAsset>(Resources::LoadAny("Ball"));
    EXPECT_EQ(tagged->Id() + " " + tagged->Name(), "toy Toys");
    EXPECT_TRUE(tagged->HasTag("RED"));
    // "Blue" stands in a set of the definition: GetAllTags() lists it, but HasTag() looks at the
    // definition's own tags.
    EXPECT_FALSE(tagged->HasTag("Blue")) << "Sets are only listed";
    EXPECT_THAT(tagged->GetAllTags(), ElementsAre("Red", "Blue"));

    int index = 0;
    // The index is that of the "a" at 2, although "A" at 0 comes first. A tag that is not found
    // sets it to -1, so no old value is left behind.
    EXPECT_TRUE(TagsUtility::CanRemoveTagInList("a", {"A", "b", "a", "c"}, index));
    EXPECT_EQ(index, 2);
    EXPECT_FALSE(TagsUtility::CanRemoveTagInList("d", {"A"}, index));
    EXPECT_EQ(index, -1);
    // A tag that differs only in case counts as already present.
    EXPECT_FALSE(TagsUtility::IsTagAllowedInList("a", {"A"}));
}

TEST_F(AssetDescriptions, ADatabaseGroupsItsCategoriesByTheirExactClass)
{
    const auto database = Resources::Load<TagsDatabase>("Tags/A");
    // The classes come in the order of their first appearance, and the second ThemeTags adds no
    // entry.
    EXPECT_EQ(database->GetTagsTypes(), (std::vector<Engine::TypeId>{typeid(ThemeTags), typeid(ColorTags)}));
    // Index 1 among the ThemeTags is the third category of the file, the one with "Snow".
    EXPECT_TRUE(database->GetTagCategoryAssetsOfType<ThemeTags>().at(1)->HasTag("snow"));
    // The base class matches none of its subclasses here: the list is empty, and the name below
    // has no value.
    EXPECT_TRUE(database->GetTagCategoryAssetsOfType<TagCategoryAssetBase>().empty());
    EXPECT_EQ(database->GetTagCategoryNameOfType<ColorTags>(), "Colors");
    EXPECT_FALSE(database->GetTagCategoryNameOfType<TagCategoryAssetBase>());
    // Two categories bear this name; the first in the file is returned.
    EXPECT_THAT(database->GetTagCategoryAssetCategoryName("themes")->GetTags(), ElementsAre("Beach"));
    EXPECT_THAT([&] { database->GetTagCategoryAssetCategoryName("Sizes"); },
        ThrowsMessage<std::runtime_error>("Not category found with name: Sizes in database: main"));
}

TEST_F(AssetDescriptions, TheLoaderKeepsTheFirstDatabaseOfAnId)
{
    EXPECT_EQ(loader.LoadDatabase("main")->GetTagCategoryAssets().size(), 3u);
    // Three files hold two ids, so one of the two "main" databases is left out.
    EXPECT_EQ(loader.LoadAllDatabases().size(), 2u);
    EXPECT_THAT([&] { loader.LoadDatabase("other"); }, ThrowsMessage<std::runtime_error>(HasSubstr("with id: other")));
    EXPECT_THAT([] { ResourcesTagsDatabaseLoader("Nowhere").LoadAllDatabases(); },
        ThrowsMessage<std::runtime_error>(HasSubstr("any TagsDatabase asset from type at resource path: Nowhere")));
}

TEST_F(AssetDescriptions, TheLoaderWaitsForOneFileAndChecksItsId)
{
    // Runs one load to its end and returns what it left in the result, which stays null when the
    // fiber fails. The file name is relative to the loader's folder.
    const auto load = [&](const char* id, const char* file) {
        const auto result = MakeRef<Fibers::EnumeratorResult<Ref<ITagsDatabase>>>();
        Fibers::Fiber fiber;
        fiber.Start(loader.LoadDatabaseAsync(id, file, result));
        host.Run(0.1f);
        return result->value;
    };
    EXPECT_EQ(load("EMPTY", "C")->Id(), "empty");
    // The load above kept this database under its id, so the missing file is not looked for. The
    // order of the two lines matters.
    EXPECT_TRUE(load("EMPTY", "Gone")) << "It is kept";
    // The exception ends a fiber and reaches the host instead of this function, so it has to be
    // announced before the load.
    host.ExpectException("The database id main does not match the asset id empty");
    EXPECT_FALSE(load("main", "C"));
    host.ExpectException("Unable to load a TagsDatabase asset from type at resource path: Tags/Gone");
    EXPECT_FALSE(load("main", "Gone"));
}

TEST_F(AssetDescriptions, TellWhatAnAssetCanBeUsedAs)
{
    EXPECT_EQ(TypeQuery::FindImplementationOfTypeOnAsset<ITagsDefinition>(Resources::LoadAny("Toy"))->Id(), "toy");
    EXPECT_THAT([] { TypeQuery::FindImplementationOfTypeOnAsset<ITagsAsset>(Resources::LoadAny("Toy")); },
        ThrowsMessage<std::runtime_error>("Asset does not implement interface KorvaneModules.AssetTags.ITagsAsset"));
    // Ball is a template, so its components are searched, and the message differs from that for a
    // data asset.
    EXPECT_THAT([] { TypeQuery::FindImplementationOfTypeOnAsset<ITagsDatabase>(Resources::LoadAny("Ball")); },
        ThrowsMessage<std::runtime_error>(
            HasSubstr("Ball implements interface KorvaneModules.AssetTags.ITagsDatabase")));
    EXPECT_FALSE(TypeQuery::IsTypeConcrete(*Engine::Types::Find(typeid(TagCategoryAssetBase))));

    // The list covers the whole object although it is given one component, and an interface is
    // indented below the component that has it.
    EXPECT_THAT(TypeAndNameList(Resources::Load<TagsAsset>("Ball")).DisplayNames(),
        ElementsAre("SceneObject", "Transform", "ForceNewHash", "TagsAsset", "  ITagsAsset (Interface)"));
    EXPECT_THAT(TypeAndNameList(Resources::LoadAny("Toy")).ReturnTypeNames(),
        ElementsAre("KorvaneModules.AssetTags.TagsDefinition", "KorvaneModules.AssetTags.ITagsDefinition"));

    content.Write("Model.json", R"({"kind": "data", "type": "AssetModelManifest", "assetSourceType": "AssetBundle",
        "assetMethods": [{"MethodName": "CreateBall", "AssetUsageType": "Create", "AssetLocation": "Ball"}]})");
    EXPECT_EQ(Resources::Load<AssetModelManifest>("Model")->assetMethods.at(0).AssetUsageType, AssetUsageType::Create);
}
