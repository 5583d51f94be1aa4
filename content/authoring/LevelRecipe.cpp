#include "content/authoring/LevelRecipe.h"

#include "engine/types/TypeModule.h"

namespace Client::Quarlow {

void Describe(TypeDescription<GroupShape>& type)
{
    type.Value(GroupShape::Grid, "Grid")
        .Value(GroupShape::Row, "Row")
        .Value(GroupShape::Ring, "Ring")
        .Value(GroupShape::Disc, "Disc")
        .Value(GroupShape::Spiral, "Spiral")
        .Value(GroupShape::Pyramid, "Pyramid")
        .Value(GroupShape::Wall, "Wall")
        .Value(GroupShape::Picture, "Picture")
        .Value(GroupShape::Cluster, "Cluster")
        .Value(GroupShape::Scatter, "Scatter");
}

void RecipeGroup::Describe(TypeDescription<RecipeGroup>& type)
{
    type.Stored<&RecipeGroup::things>("things")
        .Stored<&RecipeGroup::layers>("layers")
        .Stored<&RecipeGroup::shape>("shape")
        .Stored<&RecipeGroup::at>("at")
        .Stored<&RecipeGroup::to>("to")
        .Stored<&RecipeGroup::radius>("radius")
        .Stored<&RecipeGroup::arc>("arc")
        .Stored<&RecipeGroup::widening>("widening")
        .Stored<&RecipeGroup::rows>("rows")
        .Stored<&RecipeGroup::legend>("legend")
        .Stored<&RecipeGroup::area>("area")
        .Stored<&RecipeGroup::columns>("columns")
        .Stored<&RecipeGroup::gap>("gap")
        .Stored<&RecipeGroup::spacing>("spacing")
        .Stored<&RecipeGroup::rise>("rise")
        .Stored<&RecipeGroup::stacked>("stacked")
        .Stored<&RecipeGroup::turn>("turn")
        .Stored<&RecipeGroup::turnsWithShape>("turnsWithShape")
        .Stored<&RecipeGroup::turnBy>("turnBy")
        .Stored<&RecipeGroup::alsoAt>("alsoAt")
        .Stored<&RecipeGroup::mirrored>("mirrored");
}

void RecipePatch::Describe(TypeDescription<RecipePatch>& type)
{
    type.Stored<&RecipePatch::element>("element")
        .Stored<&RecipePatch::at>("at")
        .Stored<&RecipePatch::radius>("radius")
        .Stored<&RecipePatch::size>("size")
        .Stored<&RecipePatch::turn>("turn")
        .Stored<&RecipePatch::staysFree>("staysFree")
        .Stored<&RecipePatch::alsoAt>("alsoAt")
        .Stored<&RecipePatch::mirrored>("mirrored");
}

void LevelRecipe::Describe(TypeDescription<LevelRecipe>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&LevelRecipe::ground>("ground")
        .Stored<&LevelRecipe::hole>("hole")
        .Stored<&LevelRecipe::seconds>("seconds")
        .Stored<&LevelRecipe::goals>("goals")
        .Stored<&LevelRecipe::difficulty>("difficulty")
        .Stored<&LevelRecipe::levelType>("levelType")
        .Stored<&LevelRecipe::theme>("theme")
        .Stored<&LevelRecipe::themeSeed>("themeSeed")
        .Stored<&LevelRecipe::seed>("seed")
        .Stored<&LevelRecipe::patches>("patches")
        .Stored<&LevelRecipe::groups>("groups");
}

void RegisterLevelRecipeTypes(Engine::TypeModule& module)
{
    module.Add<GroupShape, RecipeGroup, RecipePatch, LevelRecipe>();
}

} // namespace Client::Quarlow
