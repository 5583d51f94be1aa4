/*
 * Fills a level recipe from text and names the keys that text is written with. Read and Parse
 * differ in where the text comes from and how the recipe is named; both hand over to RecipeOf,
 * which makes a fresh object and lets the authored fields fill it by the type's description. The
 * Describe functions supply such descriptions, tying a key to a member, so a new member needs an
 * entry here before a recipe can set it.
 */
#include "content/authoring/LevelRecipe.h"

#include "engine/types/TypeDescription.h"
#include "engine/types/Types.h"

namespace LevelEditing {

namespace {

Ref<LevelRecipe> RecipeOf(const Engine::AuthoredFields& text, std::string name)
{
    const auto recipe = MakeRef<LevelRecipe>();
    recipe->SetName(std::move(name));
    // Find has to know LevelRecipe by now, as its result is dereferenced straight away.
    text.Fill(*Engine::Types::Find(typeid(LevelRecipe)), recipe.Get());
    return recipe;
}

} // namespace

// "Meadow" becomes "LevelRecipes/Meadow", while "Tests/Meadow" comes back unchanged. No file
// ending is added.
std::string LevelRecipe::PathOf(const std::string& name)
{
    return name.find('/') == name.npos ? std::string(FOLDER) + "/" + name : name;
}

// Takes the path as it stands, so a bare name has to go through PathOf first.
Ref<LevelRecipe> LevelRecipe::Read(const std::string& path)
{
    // "LevelRecipes/Meadow" is named "Meadow". Without a slash, rfind gives npos, and npos + 1
    // wraps round to 0, so the whole path becomes the name.
    return RecipeOf(Engine::AuthoredFields::OfFile(path), path.substr(path.rfind('/') + 1));
}

Ref<LevelRecipe> LevelRecipe::Parse(std::string_view text)
{
    // Bare text has no path to take a name from, hence the fixed one.
    return RecipeOf(Engine::AuthoredFields::OfText(text), "Level");
}

// The strings are what recipes contain: changing one breaks the recipes that use it, while the
// member behind it can be renamed freely.
void RecipePatch::Describe(TypeDescription<RecipePatch>& type)
{
    type.Stored<&RecipePatch::element>("element")
        .Stored<&RecipePatch::at>("at")
        .Stored<&RecipePatch::radius>("radius")
        .Stored<&RecipePatch::size>("size")
        .Stored<&RecipePatch::turn>("turn")
        .Stored<&RecipePatch::alsoAt>("alsoAt")
        .Stored<&RecipePatch::mirrored>("mirrored");
}

void Describe(TypeDescription<RecipeGroupType>& type)
{
    using enum RecipeGroupType;
    type.Value(Single, "Single")
        .Value(Circle, "Circle")
        .Value(SuperCircle, "SuperCircle")
        .Value(Cone, "Cone")
        .Value(LegacyCone, "LegacyCone")
        .Value(Spline, "Spline")
        .Value(CircularLayout, "CircularLayout")
        .Value(Grid, "Grid")
        .Value(Row, "Row")
        .Value(Picture, "Picture")
        .Value(Pyramid, "Pyramid")
        .Value(Wall, "Wall");
}

void RecipeRandomizer::Describe(TypeDescription<RecipeRandomizer>& type)
{
    type.Stored<&RecipeRandomizer::seed>("seed")
        .Stored<&RecipeRandomizer::availableIds>("availableIds")
        .Stored<&RecipeRandomizer::mandatoryIds>("mandatoryIds");
}

void RecipeGroup::Describe(TypeDescription<RecipeGroup>& description)
{
    description.Stored<&RecipeGroup::type>("type")
        .Stored<&RecipeGroup::name>("name")
        .Stored<&RecipeGroup::id>("id")
        .Stored<&RecipeGroup::ids>("ids")
        .Stored<&RecipeGroup::randomizer>("randomizer")
        .Stored<&RecipeGroup::children>("children")
        .Stored<&RecipeGroup::patches>("patches")
        .Stored<&RecipeGroup::at>("at")
        .Stored<&RecipeGroup::lift>("lift")
        .Stored<&RecipeGroup::turn>("turn")
        .Stored<&RecipeGroup::alsoAt>("alsoAt")
        .Stored<&RecipeGroup::mirrored>("mirrored")
        .Stored<&RecipeGroup::turnBy>("turnBy")
        .Stored<&RecipeGroup::shiftBy>("shiftBy")
        .Stored<&RecipeGroup::step>("step")
        .Stored<&RecipeGroup::to>("to")
        .Stored<&RecipeGroup::through>("through")
        .Stored<&RecipeGroup::rows>("rows")
        .Stored<&RecipeGroup::legend>("legend")
        .Stored<&RecipeGroup::floors>("floors")
        .Stored<&RecipeGroup::rise>("rise")
        .Stored<&RecipeGroup::fields>("fields");
}

// Just the word needs an entry. A count such as 12 is held as the enum's bare number, and -1 is
// taken by All.
void Describe(TypeDescription<RecipeGoal>& type)
{
    type.Value(RecipeGoal::All, "All");
}

void RecipeStep::Describe(TypeDescription<RecipeStep>& description)
{
    // Is brings in the base's description, so the keys of a tutorial step stand beside these two.
    description.Is<TutorialStep>().Stored<&RecipeStep::patches>("patches").Stored<&RecipeStep::groups>("groups");
}

// RecipeOf fills a new object, so a key that is left out keeps the member's initial value, such as
// 120 seconds or theme seed 42.
void LevelRecipe::Describe(TypeDescription<LevelRecipe>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&LevelRecipe::ground>("ground")
        .Stored<&LevelRecipe::roundGround>("roundGround")
        .Stored<&LevelRecipe::gaps>("gaps")
        .Stored<&LevelRecipe::hole>("hole")
        .Stored<&LevelRecipe::seconds>("seconds")
        .Stored<&LevelRecipe::goals>("goals")
        .Stored<&LevelRecipe::difficulty>("difficulty")
        .Stored<&LevelRecipe::levelType>("levelType")
        .Stored<&LevelRecipe::theme>("theme")
        .Stored<&LevelRecipe::themeSeed>("themeSeed")
        .Stored<&LevelRecipe::tutorial>("tutorial")
        .Stored<&LevelRecipe::patches>("patches")
        .Stored<&LevelRecipe::groups>("groups");
}

} // namespace LevelEditing
