/*
 * Checks how JSON, text and font files in a content folder become assets, templates and scene
 * objects, and how faults in them are told. Each test writes its files with Write, calls Start to
 * bring up a TestHost on that folder, then loads through Resources or runs CheckContent. The small
 * types at the top are registered with Types so that files can name them and their fields. Errors
 * reads the host's log, which shows whether a load was silent or gave exactly the expected lines.
 */
#include "engine/math/Curve.h"
#include "engine/math/Gradient.h"
#include "engine/render/Mesh.h"
#include "engine/resources/ContentCheck.h"
#include "engine/resources/DataAsset.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Layers.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/storage/Files.h"
#include "engine/storage/Folders.h"
#include "engine/testing/TestHost.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/UiRect.h"

#include <gmock/gmock.h>
#include <gtest/gtest.h>

using namespace Engine;
using namespace std::string_view_literals;
using testing::ElementsAre;
using testing::HasSubstr;
using testing::IsEmpty;

namespace {

// Each value is a bit of its own, since Flags lets a file give a list: ["Sour", "Salty"] becomes 2
// | 4 = 6.
enum class Taste { Sweet = 1, Sour = 2, Salty = 4 };

void Describe(TypeDescription<Taste>& type)
{
    type.Value(Taste::Sweet, "Sweet").Value(Taste::Sour, "Sour").Value(Taste::Salty, "Salty").Flags();
}

// Has no fields, but is registered as well, so that a field can be declared by interface and the
// file picks the class with "type".
class IReward {
public:
    virtual ~IReward() = default;
    static void Describe(TypeDescription<IReward>&) { }
};

class CoinReward final : public IReward {
public:
    int32_t coins = 5;
    static void Describe(TypeDescription<CoinReward>& type) { type.Is<IReward>().Stored<&CoinReward::coins>("coins"); }
};

// A plain value without a base: a file writes it as an object without "type". A field left out
// keeps its default, so {"name": "Water"} has 1 gram.
struct Ingredient {
    std::string name;
    float grams = 1.0f;
    static void Describe(TypeDescription<Ingredient>& type)
    {
        type.Stored<&Ingredient::name>("name").Stored<&Ingredient::grams>("grams");
    }
};

// Has one field for each kind of value the data tests read and write. The defaults here matter
// twice: they stay when a file leaves a field out, and Save leaves out fields that still hold
// them.
class Recipe final : public DataAsset {
public:
    int32_t servings = 2;
    float minutes = 10.0f;
    Taste taste = Taste::Sweet;
    Color color;
    Curve heat;
    Gradient glow;
    std::optional<float> salt;
    std::vector<Ingredient> ingredients;
    OrderedMap<std::string, int32_t> marks;
    Ref<IReward> reward;
    Ref<Recipe> next;
    // Not among the stored fields, so it can be true only if AfterLoad ran, and it never turns up
    // in a saved file.
    bool wasLoaded = false;

    void AfterLoad() override { wasLoaded = true; }
    static void Describe(TypeDescription<Recipe>& type)
    {
        // Save writes the fields in this order, and the expected text of the saving test relies on
        // it. Optional keeps CheckContent from complaining when reward or next is unset.
        type.Is<DataAsset>()
            .Stored<&Recipe::servings>("servings")
            .Stored<&Recipe::minutes>("minutes")
            .Stored<&Recipe::taste>("taste")
            .Stored<&Recipe::color>("color")
            .Stored<&Recipe::heat>("heat")
            .Stored<&Recipe::glow>("glow")
            .Stored<&Recipe::salt>("salt")
            .Stored<&Recipe::ingredients>("ingredients")
            .Stored<&Recipe::marks>("marks")
            .Stored<&Recipe::reward>("reward", Optional)
            .Stored<&Recipe::next>("next", Optional);
    }
};

class ISign {
public:
    virtual ~ISign() = default;
    static void Describe(TypeDescription<ISign>&) { }
};

// Counts the runs of Sign::Created. The fixture sets it back to 0 before each test, so a test can
// prove that no such code ran.
int signsCreated = 0;

// Is both a component and an ISign, so fields typed by the interface can point at it. The default
// "?" shows when a file's text was refused.
class Sign final : public Component, public ISign {
public:
    std::string text = "?";
    Ref<Recipe> recipe;

    void Created() override { ++signsCreated; }
    void Light() { text = "lit"; }
    // Its whole-number parameter is what a call's text argument has to be turned into: "3" fits,
    // "often" is a fault.
    void Blink(int32_t times) { text = std::string(static_cast<size_t>(times), '*'); }
    static void Describe(TypeDescription<Sign>& type)
    {
        type.Is<Component, ISign>()
            .Stored<&Sign::text>("text")
            .Stored<&Sign::recipe>("recipe", Optional)
            .Operation<&Sign::Light>("Light")
            .Operation<&Sign::Blink>("Blink");
    }
};

class Bulb final : public Component {
public:
    // The need is stated by interface, so a Sign on the same object fulfils it. CheckContent
    // reports a Bulb without one.
    static void Describe(TypeDescription<Bulb>& type) { type.Is<Component>().Attribute(NeedsBeside{typeid(ISign)}); }
};

// An operation stored by name with its argument as text. The target in a file names only an
// object; the component is then chosen as the one that has the operation.
struct Call {
    Handle<Component> target;
    std::string operation;
    std::string argument;
    static void Describe(TypeDescription<Call>& type)
    {
        type.Stored<&Call::target>("target").Stored<&Call::operation>("operation").Stored<&Call::argument>("argument");
    }
};

// Brings together the ways to refer to something: the handles are written "#path" for an object in
// the same file, the Ref is written "@path" for another file. sign and door aren't Optional, so
// leaving them unset is a fault for CheckContent.
class Shop final : public Component {
public:
    Handle<ISign> sign;
    Handle<SceneObject> door;
    Ref<ISign> signFromElsewhere;
    std::vector<Call> calls;

    static void Describe(TypeDescription<Shop>& type)
    {
        type.Is<Component>()
            .Stored<&Shop::sign>("sign")
            .Stored<&Shop::door>("door")
            .Stored<&Shop::signFromElsewhere>("signFromElsewhere", Optional)
            .Stored<&Shop::calls>("calls");
    }
};

/// A content folder of its own, written before the engine layer starts on it.
class Content : public testing::Test {
protected:
    Content()
    {
        // A fixture is built anew for each test, while the registered types last for the whole
        // process, so the module is added only the first time.
        if (!Types::Find(typeid(Recipe))) {
            Types::AddModule("com.vudaradidave.resources-tests")
                .Add<Taste, IReward, CoinReward, Ingredient, Recipe, ISign, Sign, Bulb, Call, Shop>();
        }
        // Files left by a run that broke off would otherwise count as content of this test.
        Files::DeleteFolder(folder);
        signsCreated = 0;
    }
    ~Content() override { Files::DeleteFolder(folder); }

    void Write(const std::string& name, std::string_view text)
    {
        // The name may hold folders, as in "Menu/Late/C.json", so they are made first.
        Files::CreateFolder(Paths::Parent(folder + "/" + name));
        Files::WriteText(folder + "/" + name, text);
    }
    // Has to come before anything that uses host, including Errors, because host is null until
    // then.
    TestHost& Start()
    {
        TestHost::Options options;
        options.content = folder;
        host = std::make_unique<TestHost>(options);
        return *host;
    }
    /// The text of every error in the log.
    std::vector<std::string> Errors() const
    {
        std::vector<std::string> errors;
        for (const LogMessage& line : host->Lines()) {
            if (line.kind == LogKind::Error)
                errors.push_back(line.text);
        }
        return errors;
    }

    std::string folder = testing::TempDir() + "quarlow-content";
    std::unique_ptr<TestHost> host;
};

} // namespace

TEST_F(Content, DataAssetsAreFilledFromEveryFieldTypeAndStayTheSameObject)
{
    // Sets most fields and leaves out minutes and Water's grams on purpose, to see the defaults
    // stay. Soup and Cake name each other, so loading has to cope with a circle.
    Write("Food/Soup.json", R"({
        "kind": "data", "type": "Recipe", // the class
        "servings": 4, "taste": ["Sour", "Salty"], "color": "FF0000", "salt": 0.5,
        "heat": {"linear": [[0, 0], [1, 10], [2, 10]]},
        "glow": [[0, "000000"], [1, "FFFFFF"]],
        "ingredients": [{"name": "Beet", "grams": 200}, {"name": "Water"}],
        "marks": {"good": 3},
        "reward": {"type": "CoinReward", "coins": 7},
        "next": "@Food/Cake"
    })");
    Write("Food/Cake.json", R"({"kind": "data", "type": "Recipe", "next": "@Food/Soup"})");
    Start();

    const Ref<Recipe> soup = Resources::Load<Recipe>("Food/Soup");
    ASSERT_TRUE(soup);
    EXPECT_EQ(soup->Name(), "Soup");
    EXPECT_EQ(soup->servings, 4);
    EXPECT_EQ(soup->minutes, 10.0f);
    // Sour is 2 and Salty is 4, and the list joins them to 6.
    EXPECT_EQ(static_cast<int>(soup->taste), 6);
    EXPECT_EQ(soup->color, (Color{1.0f, 0.0f, 0.0f, 1.0f}));
    // Halfway between the keys (0, 0) and (1, 10) the linear curve gives 5. Between (1, 10) and
    // (2, 10) it is flat, so 1.5 gives 10.
    EXPECT_EQ(soup->heat.Evaluate(0.5f), 5.0f);
    EXPECT_EQ(soup->heat.Evaluate(1.5f), 10.0f);
    EXPECT_EQ(soup->glow.keys.size(), 2u);
    EXPECT_EQ(soup->salt, 0.5f);
    ASSERT_EQ(soup->ingredients.size(), 2u);
    EXPECT_EQ(soup->ingredients[0].grams, 200.0f);
    EXPECT_EQ(soup->ingredients[1].grams, 1.0f);
    EXPECT_EQ(soup->marks.At("good"), 3);
    EXPECT_EQ(Cast<CoinReward>(soup->reward)->coins, 7);
    EXPECT_TRUE(soup->wasLoaded);
    EXPECT_EQ(soup->next->next, soup) << "files may refer to each other";

    // The file still says 4. Getting 8 from a second Load proves that it hands out the same object
    // instead of reading the file again.
    soup->servings = 8;
    EXPECT_EQ(Resources::Load<Recipe>("Food/Soup")->servings, 8);
    EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(Content, ASavedDataAssetReadsBackTheSameAndHoldsOnlyWhatWasSet)
{
    Write("Cake.json", R"({"kind": "data", "type": "Recipe"})");
    // Uses short forms that Save doesn't write back: easeInOut turns into plain keys of four
    // numbers, with 0 for the last two, and the single colour "102030" becomes one gradient key at
    // 0.
    Write(
        "Old.json", R"({"kind": "data", "type": "Recipe", "servings": 9, "taste": ["Sour", "Salty"], "color": "FF0000",
        "minutes": 0.1, "salt": 0.5, "heat": {"easeInOut": [[0, 1], [2, 3]]}, "glow": "102030",
        "ingredients": [{"name": "Beet", "grams": 200}, {"name": "Water"}], "marks": {"good": 3},
        "reward": {"type": "CoinReward", "coins": 7}, "next": "@Cake"})");
    Start();
    const Ref<Recipe> old = Resources::Load<Recipe>("Old");
    Resources::Save(*old, "Baked/New");
    // Compared letter by letter, so order, line breaks and number format count. 0.1 must not
    // appear as a longer float, and Water has no grams because 1 is the default.
    EXPECT_EQ(Files::ReadText(folder + "/Baked/New.json"), R"({
    "kind": "data",
    "type": "Recipe",
    "servings": 9,
    "minutes": 0.1,
    "taste": ["Sour","Salty"],
    "color": "FF0000",
    "heat": {"keys":[[0,1,0,0],[2,3,0,0]]},
    "glow": [
        [0,"102030"]
    ],
    "salt": 0.5,
    "ingredients": [
        {"name":"Beet","grams":200},
        {"name":"Water"}
    ],
    "marks": {"good":3},
    "reward": {"type":"CoinReward","coins":7},
    "next": "@Cake"
}
)");
    // The file came into being after Start and has to be found all the same.
    const Ref<Recipe> baked = Resources::Load<Recipe>("Baked/New");
    ASSERT_TRUE(baked);
    EXPECT_EQ(baked->minutes, 0.1f);
    EXPECT_EQ(baked->heat, old->heat);
    EXPECT_EQ(baked->next, old->next);
    // A path that leads out of the content folder is refused with an exception, not with a line in
    // the log.
    EXPECT_THROW(Resources::Save(*old, "../Outside"), std::invalid_argument);
    EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(Content, WhatIsNotThereOrOfAnotherTypeIsNoneWithoutAnError)
{
    Write("Food/Soup.json", R"({"kind": "data", "type": "Recipe"})");
    Write("Food/Notes.txt", "stir");
    // The file exists, so the paths below that end in "secret" fail for the way they are written
    // and not for want of a file.
    Write("secret.json", R"({"kind": "data", "type": "Recipe"})");
    Start();

    // Wrong letter case, a folder, an ending, "..", a leading slash, a backslash and a drive all
    // give none. The sv suffix is needed for the last path: as a plain C string it would end at
    // the zero byte and read "secret", which does exist.
    for (const std::string_view path : {"Food/soup"sv, "Food"sv, ""sv, "Food/Soup.json"sv, "Food/../secret"sv,
             "/secret"sv, "Food\\Soup"sv, "C:secret"sv, "secret\0x"sv})
        EXPECT_FALSE(Resources::LoadAny(path)) << path;
    EXPECT_FALSE(Resources::Load<SceneObject>("Food/Soup"));
    EXPECT_EQ(Resources::LoadText("Food/Notes"), "stir");
    // Refused although the path would lead back to a file that is there: ".." isn't resolved.
    EXPECT_EQ(Resources::LoadText("Food/../Food/Notes"), std::nullopt);
    EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(Content, AllOfATypeComeInOrderOfPathWithSubfolders)
{
    // Written with B before A, so that the order of writing can't pass for the order of path.
    for (const char* const name : {"Menu/B", "Menu/A", "Menu/Late/C", "Other/D"})
        Write(std::string(name) + ".json", R"({"kind": "data", "type": "Recipe"})");
    // Lies in the same folder but is a template, so LoadAll for Recipe has to pass over it.
    Write("Menu/Board.json", R"({"kind": "template"})");
    Start();

    std::string names;
    for (const Ref<Recipe>& recipe : Resources::LoadAll<Recipe>("Menu"))
        names += recipe->Name();
    EXPECT_EQ(names, "ABC");
    EXPECT_THAT(Resources::LoadAll<Recipe>("Nowhere"), IsEmpty());
}

TEST_F(Content, TemplatesHoldTheirTreeAndCopiesPointIntoThemselves)
{
    // Names layers 5 and 6 and sets them apart, so the mask of layers that meet 5 must lack the
    // bit of Ghosts. The templates below use these names and the tag.
    Write("Project/Layers.json",
        R"({"kind": "layers", "tags": ["Entrance"],
        "names": {"Things": 5, "Ghosts": 6}, "apart": [["Things", "Ghosts"]]})");
    Write("Street/Shop.json", R"({
        "kind": "template", "layer": "Things", "position": [1, 2, 3], "rotation": [0, 90, 0], "scale": 2,
        "components": [{"type": "Shop", "sign": "#Front/Sign", "door": "#Front", "signFromElsewhere": "@Street/Lamp",
            "calls": [{"target": "#Front/Sign", "operation": "Light"}]}],
        "children": [{"name": "Front", "tag": "Entrance", "children": [
            {"name": "Sign", "active": false, "layer": 6, "components": [{"type": "Sign", "text": "Open", "enabled": false}]}
        ]}]
    })");
    Write("Street/Lamp.json", R"({"kind": "template", "components": ["Sign"]})");
    Start();

    EXPECT_EQ(Layers::MeetingLayers(5) & Layers::Mask("Ghosts"), 0u);
    const Ref<Shop> source = Resources::Load<Shop>("Street/Shop");
    ASSERT_TRUE(source);
    // The source is a component inside a template. Copy duplicates the whole object tree and
    // returns the matching Shop of the copy, so root is the new object and not the template.
    Shop& shop = Scene::Copy(source);
    SceneObject& root = shop.GetSceneObject();
    EXPECT_EQ(root.Name(), "Shop(Clone)");
    EXPECT_EQ(root.GetTransform().LocalPosition(), (Vector3{1.0f, 2.0f, 3.0f}));
    // A quarter turn about the y axis brings forward onto right.
    EXPECT_EQ(root.GetTransform().Forward(), Vector3::Right);
    // A single number for scale holds for all three axes.
    EXPECT_EQ(root.GetTransform().LocalScale(), (Vector3{2.0f, 2.0f, 2.0f}));
    // The handle was read as "#Front" in the template and must now point at the Front of this
    // copy.
    EXPECT_EQ(shop.door, root.FindDescendant("Front"));
    EXPECT_EQ(shop.door->Tag(), "Entrance");
    EXPECT_EQ(shop.door->Layer(), 5) << "a layer counts for everything below";

    const Handle<SceneObject> signObject = root.FindDescendant("Front/Sign");
    const Handle<Sign> sign = signObject->Find<Sign>();
    // A layer of its own, given here by number, wins over the one that comes down from the root.
    EXPECT_EQ(signObject->Layer(), 6);
    EXPECT_FALSE(signObject->IsActive());
    EXPECT_FALSE(sign->IsEnabled());
    EXPECT_EQ(sign->text, "Open");
    EXPECT_EQ(shop.sign.Get(), static_cast<ISign*>(sign.Get()));
    EXPECT_EQ(shop.calls.at(0).target, sign) << "of all components the one that knows the operation";
    // An "@" reference leads to the component in the loaded Lamp template itself; copying the shop
    // doesn't copy the lamp.
    EXPECT_EQ(shop.signFromElsewhere, Resources::Load<ISign>("Street/Lamp"));
    EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(Content, ARectIsHeldWhereItsAnchorSays)
{
    struct Case {
        const char* rect;
        Rect expected; // in a screen of 400 x 800
    };
    // The origin is the lower left. TopRight also hangs the rect by its own top right corner:
    // right edge 400 - 10 = 390, so x = 390 - 100 = 290; top 800 - 20 = 780, so y = 780 - 50 =
    // 730. FillTop adds its size to the stretched width: 400 - 80 = 320, with 40 free on either
    // side. The anchor [0.5, 0.25] is the point (200, 200) and the rect is centred on it, giving
    // 180. Four numbers are the lower and upper corner of the anchor, here the left half.
    const Case cases[] = {
        {R"({"anchor": "TopRight", "size": [100, 50], "position": [-10, -20]})", {290.0f, 730.0f, 100.0f, 50.0f}},
        {R"({"anchor": "Fill"})", {0.0f, 0.0f, 400.0f, 800.0f}},
        {R"({"anchor": "FillTop", "size": [-80, 200]})", {40.0f, 600.0f, 320.0f, 200.0f}},
        {R"({"anchor": [0.5, 0.25], "size": [40, 40], "position": [0, 0, 7]})", {180.0f, 180.0f, 40.0f, 40.0f}},
        {R"({"anchor": [0, 0, 0.5, 1]})", {0.0f, 0.0f, 200.0f, 800.0f}},
    };
    std::string children;
    // The children all bear the same name, so the loop below picks them by index; their order has
    // to follow cases.
    for (const Case& one : cases)
        children += std::string(children.empty() ? "" : ",") + R"({"name": "Thing", "rect": )" + one.rect + "}";
    Write("View.json",
        R"({"kind": "template", "rect": {"size": [400, 800], "pivot": [0, 0]}, "children": [)" + children + "]}");
    Start();

    const SceneObject& view = Scene::Copy(Resources::Load<SceneObject>("View"));
    for (size_t i = 0; i < std::size(cases); ++i) {
        SCOPED_TRACE(cases[i].rect);
        const Handle<UiRect> thing = view.Children().at(i)->Find<UiRect>();
        ASSERT_TRUE(thing);
        // The view's pivot is [0, 0], so its position is its lower left corner. Taking it away
        // from the child's first corner gives x and y inside the view.
        const Vector3 corner = thing->WorldCorners()[0] - view.GetTransform().Position();
        EXPECT_EQ((Rect{corner.x, corner.y, thing->Size().x, thing->Size().y}), cases[i].expected);
    }
    // The third number of a rect's position isn't part of the layout and goes to the transform as
    // it stands.
    EXPECT_EQ(view.Children().at(3)->GetTransform().LocalPosition().z, 7.0f);
    EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(Content, ATemplateInsideAnotherIsChangedWithoutTouchingItsFile)
{
    // In "door", a bare "#" means the root of the file it stands in. That has to remain the board
    // itself after the board is placed inside a wall.
    Write("Board.json", R"({"kind": "template", "components": [{"type": "Shop", "sign": "#Sign", "door": "#"}],
        "children": [{"name": "Sign", "components": [{"type": "Sign", "text": "Plain"}]}]})");
    // The first board is taken as it is. The second gets a name, a place, one more component, one
    // more child and a change to a child it already had.
    Write("Wall.json", R"({"kind": "template", "children": [
        {"template": "@Board"},
        {"template": "@Board", "name": "Left", "position": [4, 0, 0],
            "components": ["Sign"],
            "children": [{"name": "Nail"}],
            "changes": {"Sign": {"components": [{"type": "Sign", "text": "Left"}]}}}
    ]})");
    Start();

    const Ref<SceneObject> wall = Resources::Load<SceneObject>("Wall");
    ASSERT_TRUE(wall);
    // Without a name of its own, a nested template goes by the name of its file.
    EXPECT_EQ(wall->FindDescendant("Board/Sign")->Find<Sign>()->text, "Plain");
    const Handle<SceneObject> left = wall->FindDescendant("Left");
    ASSERT_TRUE(left);
    EXPECT_EQ(left->GetTransform().LocalPosition().x, 4.0f);
    // The entry in "changes" names a Sign that is already there, so it sets that one's text; a
    // second Sign component would be a fault.
    EXPECT_EQ(left->FindDescendant("Sign")->FindAll<Sign>().size(), 1u);
    EXPECT_EQ(left->FindDescendant("Sign")->Find<Sign>()->text, "Left");
    EXPECT_EQ(left->Find<Shop>()->door, left) << "references inside stay inside";
    EXPECT_TRUE(left->Find<Sign>() && left->FindDescendant("Nail"));
    // The board's own template still holds its old text, so the changes went to the nested one
    // alone.
    EXPECT_EQ(Resources::Load<SceneObject>("Board")->FindDescendant("Sign")->Find<Sign>()->text, "Plain");
    EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(Content, ATemplateNamesWhatMayBeSetOnItAndWhereChildrenGo)
{
    Write("Project/Constants.json", R"({"kind": "constants", "Large": [300, 200]})");
    // Each setting maps a name to one or more places, written as the object and then the field or
    // property. One value for "text" therefore reaches both signs. "content" tells where children
    // go that a user of this template adds.
    Write("Board.json", R"({"kind": "template", "content": "#Frame",
        "settings": {"text": ["#Front Sign.text", "#Back Sign.text"], "lit": "#Back active", "door": "# Shop.door",
            "size": "#Frame rect.size"},
        "components": [{"type": "Shop", "sign": "#Front"}],
        "children": [{"name": "Frame", "rect": {}, "children": [
            {"name": "Front", "components": ["Sign"]}, {"name": "Back", "components": ["Sign"]}]}]})");
    // Passes its own setting "name" on to the board's "text", so settings chain through nested
    // templates. The "#" given for door is written here and so means the root of Stall.
    Write("Stall.json", R"({"kind": "template", "settings": {"name": "#Board text"}, "content": "#Board",
        "children": [{"name": "Board", "template": "@Board", "set": {"lit": false, "size": "$Large", "door": "#"}}]})");
    // Its root is itself a Stall, so Stall's root and Market's root are one object. "colour" is no
    // setting of Stall and must give the one error.
    Write("Market.json", R"({"kind": "template", "template": "@Stall", "set": {"name": "$Large", "colour": 1},
        "components": [{"type": "Shop", "door": "#Nail", "sign": "#Board/Front"}], "children": [{"name": "Nail"}]})");
    Start();
    host->ExpectError("Market.json");

    const Ref<SceneObject> market = Resources::Load<SceneObject>("Market");
    const Handle<SceneObject> back = market->FindDescendant("Board/Frame/Back");
    // The same "$Large" is looked up for size, a pair of numbers, but kept letter by letter for a
    // text field.
    EXPECT_EQ(back->Find<Sign>()->text, "$Large") << "a text is never a constant";
    EXPECT_FALSE(back->IsActive());
    // The size went from the constant through the set of Stall and the board's setting to Frame,
    // the parent of Back.
    EXPECT_EQ(back->Parent()->Find<UiRect>()->Size(), (Vector2{300, 200}));
    EXPECT_EQ(market->FindDescendant("Board")->Find<Shop>()->door.Get(), market.Get()) << "as its writer meant it";
    ASSERT_TRUE(market->Find<Shop>()->door);
    // Nail was added to Market. The content of Stall sends it on to Board, and the content of
    // Board sends it to Frame, where "#Nail" must still find it.
    EXPECT_EQ(market->Find<Shop>()->door->Path(), "Market/Board/Frame/Nail");
    EXPECT_THAT(Errors(),
        testing::ElementsAre(testing::AllOf(
            testing::HasSubstr("Market.json"), testing::HasSubstr("set.colour"), testing::HasSubstr("it has name"))));
}

TEST_F(Content, AFaultIsOneLineWithFileObjectAndFieldAndTheRestLoads)
{
    // Mixes faults with sound parts: an unknown component, a value of the wrong type, an unknown
    // field, two broken references and three calls, of which the middle one is right.
    Write("Bad.json", R"({"kind": "template",
        "components": ["Ghost", {"type": "Sign", "text": 5, "colour": "red"}],
        "children": [{"name": "Shop", "components": [{"type": "Shop", "sign": "#Nowhere", "door": "#",
            "signFromElsewhere": "@Missing", "calls": [{"target": "#", "operation": "Explode"},
                {"target": "#", "operation": "Blink", "argument": "3"}, {"target": "#", "operation": "Blink", "argument": "often"}]}]}]})");
    Start();
    host->AllowErrors("Bad.json");

    const Ref<SceneObject> bad = Resources::Load<SceneObject>("Bad");
    ASSERT_TRUE(bad);
    // The number 5 is refused for a text, so the default stays, and the component is still added.
    EXPECT_EQ(bad->Find<Sign>()->text, "?");
    // The "#" stands in a child, yet it means the root of the file and not the child.
    EXPECT_EQ(bad->FindDescendant("Shop")->Find<Shop>()->door, Handle<SceneObject>(*bad));
    // The list is exact, so calls[1] must give no line: "3" can be read as a whole number for
    // Blink. Each line names the file, the object from its root and the field, with an index
    // inside lists.
    EXPECT_THAT(Errors(),
        ElementsAre("Content: Bad.json, #, components: \"Ghost\" is no component",
            "Content: Bad.json, #, Sign.text: needs a text",
            "Content: Bad.json, #, Sign.colour: Sign has no such field",
            "Content: Bad.json, #Shop, Shop.sign: there is no object \"#Nowhere\"",
            "Content: Bad.json, #Shop, Shop.signFromElsewhere: there is no \"@Missing\"",
            "Content: Bad.json, #Shop, Shop.calls[0].target: \"#\" has no operation Explode",
            "Content: Bad.json, #Shop, Shop.calls[2].argument: needs a whole number"));
}

TEST_F(Content, UnreadableFilesGiveOneLineAndNone)
{
    struct Case {
        const char* text;
        const char* fault;
    };
    // 200 lists inside each other. The string needs a name of its own because Case keeps only a
    // pointer to its text.
    const std::string deep =
        R"({"kind": "data", "type": "Recipe", "a": )" + std::string(200, '[') + std::string(200, ']') + "}";
    // In the first text the opening brace is column 1, the first comma 16 and the second comma,
    // the fault, 17. The last template names its own file as a child and would never end.
    for (const Case& one : {Case{R"({"kind": "data",, })", "line 1, column 17"},
             {R"({"kind": "data", "kind": "data"})", "\"kind\" is there twice"}, {deep.c_str(), "levels of nesting"},
             {"[]", "one object"}, {"{}", "kind: is missing"}, {R"({"kind": "poem"})", "\"poem\" is unknown"},
             {R"({"kind": "data", "type": "Poem"})", "\"Poem\" is no class"},
             {R"({"kind": "template", "children": [{"template": "@File"}]})", "would hold itself"}}) {
        SCOPED_TRACE(one.text);
        Write("File.json", one.text);
        Start();
        host->AllowErrors("File.json");
        Resources::LoadAny("File");
        // Loading again must not write the fault a second time; one line is expected for both
        // calls.
        Resources::LoadAny("File");
        EXPECT_THAT(Errors(), ElementsAre(testing::AllOf(HasSubstr("File.json"), HasSubstr(one.fault))));
        // Start builds the new host before it lets go of the old one, so the old one is ended here
        // to keep two from being alive at once.
        host.reset();
    }
}

TEST_F(Content, TheCheckNamesWhatTheGameWouldMissAndRunsNoneOfItsCode)
{
    Write("Good.json", R"({"kind": "template", "components": ["Sign"]})");
    Write("Street/Shop.json", R"({"kind": "template", "components": [{"type": "Shop", "sign": "#Gone"}]})");
    // Holds the faulty shop as a nested template. The fault is still expected only once, under the
    // file where it was written.
    Write("Street/Corner.json", R"({"kind": "template", "children": [{"template": "@Street/Shop"}]})");
    Write("Soup.json", R"({"kind": "data", "type": "Recipe", "next": "@Stew"})");
    Write("View.json", R"({"kind": "template", "components": [{"type": "Canvas", "camera": "#Eye"}],
        "children": [{"name": "Eye", "components": ["Camera"]}]})");
    Start();

    // Loaded before the check so that the comparison below can show that the check leaves loaded
    // assets in place.
    const Ref<SceneObject> before = Resources::Load<SceneObject>("Good");
    // The faults are returned as a list, in order of file, and not logged. Shop.door is named
    // because it isn't Optional, while signFromElsewhere is and stays unmentioned.
    EXPECT_THAT(CheckContent(),
        ElementsAre("Soup.json, next: there is no \"@Stew\"",
            "Street/Shop.json, #, Shop.sign: there is no object \"#Gone\"",
            "Street/Shop.json, #, Shop.door: is not set", "View.json, #, Canvas: its camera lies below it"));
    // Good.json holds a Sign and was both loaded and checked, yet Created never ran, and no object
    // was left in the scene.
    EXPECT_EQ(signsCreated, 0);
    EXPECT_EQ(Resources::Load<SceneObject>("Good"), before);
    EXPECT_TRUE(Scene::Current().Roots().empty());
    EXPECT_THAT(Errors(), IsEmpty());
}

TEST_F(Content, TheCheckNamesMissingNeighboursTagsAndShadersAndMeshesWithoutEnd)
{
    Write("Project/Layers.json", R"({"kind": "layers", "tags": ["Lamp"]})");
    // The sound counterpart of Dark.json: a known tag, and a Sign beside the Bulb. It must give no
    // line.
    Write("Lit.json", R"({"kind": "template", "tag": "Lamp", "components": ["Bulb", "Sign"]})");
    Write("Dark.json", R"({"kind": "template", "tag": "Lamb", "components": ["Bulb"]})");
    Write("Paint.json", R"({"kind": "material", "shader": "Glitter"})");
    // The count is far too high to build, so the check has to stop at a limit and report it.
    Write("Wall.json", R"({"kind": "mesh", "parts": [{"shape": "Box", "repeat": {"count": 2000000000}}]})");
    Start();
    EXPECT_THAT(CheckContent(),
        ElementsAre(HasSubstr("Dark.json, #, tag: \"Lamb\" is not among the tags"),
            "Dark.json, #, Bulb: needs a ISign beside it", "Paint.json, shader: there is no Shaders/Glitter.glsl",
            HasSubstr("Wall.json: has more than")));
}

TEST_F(Content, ADictionaryKeepsTheOrderOfItsFile)
{
    Write("Soup.json", R"({"kind": "data", "type": "Recipe", "marks": {"Zoe": 1, "Abe": 2}})");
    Start();
    // A map sorted by key would give "Abe" first.
    EXPECT_EQ(Resources::Load<Recipe>("Soup")->marks.begin()->first, "Zoe");
}

TEST_F(Content, ALabelWritesInAFontThatLiesAmongTheContent)
{
    Write("Fonts/Wide.ttf", Files::ReadText(Engine::Folders::Application() + "/fonts/DejaVuSans-Bold.ttf"));
    Write("Fonts/Torn.ttf", "no letters");
    // Both labels write the same word and differ only in typeface, so a difference in width can
    // come only from the font.
    Write("Signs.json", R"({"kind": "template", "components": [{"type": "TextLabel", "text": "Hole"},
        {"type": "TextLabel", "text": "Hole", "typeface": "@Fonts/Wide"}]})");
    Start();
    host->AllowErrors("Torn.ttf");

    const auto labels = Scene::Copy(Resources::Load<SceneObject>("Signs")).FindAll<TextLabel>();
    // The bold font must be at least 5 percent wider, which a label that quietly fell back to the
    // default font would not be.
    EXPECT_GT(labels.at(1)->PreferredSize().x, labels.at(0)->PreferredSize().x * 1.05f);
    for (const auto& label : labels)
        label->Geometry(1.0f); // Letters reach the texture when they are drawn.
    EXPECT_TRUE(labels.at(1)->GetTexture());
    // A label's texture belongs to its font, so two fonts may not share one.
    EXPECT_NE(labels.at(1)->GetTexture(), labels.at(0)->GetTexture());
    EXPECT_FALSE(Resources::LoadAny("Fonts/Torn"));
    EXPECT_THAT(Errors(), ElementsAre(HasSubstr("can't be read as a font")));
}
