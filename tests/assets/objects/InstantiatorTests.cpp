/*
 * Checks how an Instantiator copies its template and fills the marked fields of the copy. Values
 * come from a JSON string and objects from a list of references that is paired with a list of
 * field names by index; what can't be converted leaves the field as it was. The tests use a
 * component with a field for each supported kind of value, and also cover two makers that refer to
 * each other, the automatic copy when a maker is itself created, and the reading of colours.
 */
#include "assets/objects/Instantiator.h"

#include "engine/scene/Scene.h"
#include "engine/testing/TestHost.h"
#include "engine/text/DateTime.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"
#include "runtime/device/Tier.h"

#include <gtest/gtest.h>

namespace {

// The target of the values. The defaults differ from what the tests put in, so a field that was
// skipped shows.
struct Signpost final : Engine::Component {
    using TierType = KorvaneModules::TieredPerformance::Model::Tier::TierType;

    std::string title;
    int32_t count = 0;
    uint32_t mask = 0;
    int64_t total = 0;
    float width = 0.0f;
    std::optional<double> height;
    bool isLit = false;
    Engine::DateTime since;
    Engine::Color color;
    TierType tier = TierType::Low;
    std::vector<int32_t> steps;
    Engine::Handle<Engine::SceneObject> target;
    Engine::Handle<InstantiatorTraits> neighbour;
    InstantiatorBase::MethodReference onPress;

    static void Describe(Engine::TypeDescription<Signpost>& type)
    {
        // Fields without a mark like this aren't offered to the Instantiator. The title has a mark
        // of its own, which adds a text to fall back on when no title is given.
        const InstantiatorBase::SerializeProperty mark;
        type.Is<Component>()
            .Stored<&Signpost::title>("title", InstantiatorBase::SerializeLocalizableProperty{{"Nowhere"}})
            .Stored<&Signpost::count>("count", mark)
            .Stored<&Signpost::mask>("mask", mark)
            .Stored<&Signpost::total>("total", mark)
            .Stored<&Signpost::width>("width", mark)
            .Stored<&Signpost::height>("height", mark)
            .Stored<&Signpost::isLit>("isLit", mark)
            .Stored<&Signpost::since>("since", mark)
            .Stored<&Signpost::color>("color", mark)
            .Stored<&Signpost::tier>("tier", mark)
            .Stored<&Signpost::steps>("steps", mark)
            .Stored<&Signpost::target>("target", mark)
            .Stored<&Signpost::neighbour>("neighbour", mark)
            .Stored<&Signpost::onPress>("onPress", mark);
    }
};

// Makes a maker with its own template, but no copy yet, so that the test can set parameters and
// references first.
Instantiator& MakerOfSigns(const std::string& name)
{
    // Registered types outlast a single test, so the module is added only the first time.
    if (!Engine::Types::Find(typeid(Signpost)))
        Engine::Types::AddModule("com.vudaradidave.instantiator-tests").Add<Signpost>();
    auto& maker = Engine::Scene::Create(name).AddComponent<Instantiator>();
    maker.objectTemplate = Engine::Scene::CreateTemplate("Sign");
    maker.objectTemplate->AddComponent<Signpost>();
    // Gives the copy a component that leads back to its maker, which the fields called "neighbour"
    // refer to.
    maker.objectTemplate->AddComponent<InstantiatorTraits>();
    return maker;
}

} // namespace

TEST(Instantiator, GivesItsCopyAValueOfEveryTypeAndLeavesWhatDoesNotFit)
{
    const Engine::TestHost host;
    Instantiator& maker = MakerOfSigns("Maker");
    maker.references = {maker.GetSceneObject()};
    maker.referenceNames = {"target"};
    // Many values are strings in the form people write. A comma before three digits groups the
    // integer "1,200", whereas in "2,5" it is the decimal sign. The total doesn't fit into 32
    // bits, and the date has the month first, so its day is 3.
    maker.jsonString = R"({"title": "Town", "count": "1,200", "mask": 7, "total": "5000000000", "width": "2,5",
        "height": "1,5", "isLit": "TRUE", "since": "02/03/2026", "color": "#FF0000", "tier": "High", "steps": [1, 2]})";
    // The function is shared by all makers, so it is put back right after the copy is made;
    // otherwise later titles would get the "!" as well.
    InstantiatorBase::SetLocalization([](const std::string& text) { return text + "!"; });
    maker.CreateInstance();
    InstantiatorBase::SetLocalization(InstantiatorBase::NoLocalization::Get);

    const Signpost& sign = *maker.GetInstance<Signpost>();
    EXPECT_EQ(sign.GetSceneObject().Path(), "Maker/Sign_instance");
    EXPECT_EQ(std::tuple(sign.title, sign.count, sign.mask, sign.total), std::tuple("Town!", 1200, 7u, 5'000'000'000));
    EXPECT_EQ(std::tuple(sign.width, sign.height, sign.isLit, sign.since.Day()), std::tuple(2.5f, 1.5, true, 3));
    EXPECT_EQ(InstantiatorBase::ColorToString(sign.color), "FF0000FF");
    EXPECT_EQ(sign.steps, (std::vector{1, 2}));
    EXPECT_EQ(sign.target.Get(), &maker.GetSceneObject());

    // "Huge" is no tier and "many" no number, so both fields keep their values with a warning
    // each. The title isn't among the parameters and goes back to "Nowhere".
    maker.ApplyParametersAsHashtable({{"tier", "Huge"}, {"count", "many"}}, true);
    EXPECT_EQ(std::tuple(sign.tier, sign.count, sign.title), std::tuple(Signpost::TierType::High, 1200, "Nowhere"));
    EXPECT_EQ(host.Count(Engine::LogKind::Warning), 2u);
}

TEST(Instantiator, TwoThatReferToEachOtherGetEachOthersCopiesEvenWithoutReadableParameters)
{
    const Engine::TestHost host;
    Instantiator& left = MakerOfSigns("Left");
    Instantiator& right = MakerOfSigns("Right");
    // Names and references are paired by index. The left maker has an object for both names, the
    // right one only for "neighbour", which must not stop it.
    left.referenceNames = right.referenceNames = {"neighbour", "onPress"};
    left.references = {right.GetSceneObject(), right.GetSceneObject()};
    right.references = {left.GetSceneObject()};
    left.jsonString = R"({"onPress": "Turn"})";
    right.jsonString = "no JSON";
    // Only the left one is asked, but its references need the copy of the right one, which in turn
    // needs the left. Both have to end up linked without making copies in a circle.
    left.CreateInstance();

    EXPECT_EQ(left.GetInstance<Signpost>()->neighbour->instantiator.Get(), &right);
    EXPECT_EQ(right.GetInstance<Signpost>()->neighbour->instantiator.Get(), &left);
    // The reference gives the object and the JSON gives the method's name; together they make one
    // value.
    EXPECT_EQ(
        left.GetInstance<Signpost>()->onPress, (InstantiatorBase::MethodReference{right.GetSceneObject(), "Turn"}));
    // Defaults are applied even when the JSON can't be read.
    EXPECT_EQ(right.GetInstance<Signpost>()->title, "Nowhere");
}

TEST(Instantiator, MakesItsCopyWhenItIsCreatedButNotAmongEmbeddedTemplates)
{
    const Engine::TestHost host;
    for (const bool isEmbedded : {false, true}) {
        const auto street = Engine::Scene::CreateTemplate("Street");
        if (isEmbedded)
            street->AddComponent<EmbeddedTemplates>();
        // The Instantiator sits in the template "Street" itself, so it is copying the street that
        // sets it to work.
        street->AddComponent<Instantiator>().objectTemplate = Engine::Scene::CreateTemplate("Lamp");

        Engine::SceneObject& copy = Engine::Scene::Copy(street);
        EXPECT_EQ(copy.IsActive(), !isEmbedded);
        // Even an explicit call makes nothing below embedded templates, so it isn't just the
        // inactive copy that holds it back.
        if (isEmbedded)
            copy.Find<Instantiator>()->CreateInstance();
        EXPECT_EQ(static_cast<bool>(copy.FindDescendant("Lamp_instance")), !isEmbedded);
    }
}

TEST(Instantiator, ReadsColoursOfSixOrEightDigitsAndAllElseAsTransparentBlack)
{
    // Six digits get full opacity, so "#102030" becomes "102030FF"; both "#" and "0x" are accepted
    // in front. The short form "#F00" and a digit such as "Z" give four zero bytes, not an error.
    for (const auto& [text, colour] :
        {std::pair{"#102030", "102030FF"}, {"0x10203040", "10203040"}, {"#F00", "00000000"}, {"1020ZZ", "00000000"}})
        EXPECT_EQ(InstantiatorBase::ColorToString(InstantiatorBase::StringToColor(text)), colour) << text;
}
