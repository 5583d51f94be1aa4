#include "content/authoring/LevelRecipe.h"

#include "engine/core/TypeModule.h"

namespace Client::Quarlow {

void Describe(TypeDescription<GroupShape>& type)
{
    type.Value(GroupShape::Grid, "Grid")
        .Value(GroupShape::Row, "Row")
        .Value(GroupShape::Ring, "Ring")
        .Value(GroupShape::Cluster, "Cluster")
        .Value(GroupShape::Scatter, "Scatter");
}

void RecipeGroup::Describe(TypeDescription<RecipeGroup>& type)
{
    type.Stored<&RecipeGroup::things>("things")
        .Stored<&RecipeGroup::shape>("shape")
        .Stored<&RecipeGroup::at>("at")
        .Stored<&RecipeGroup::to>("to")
        .Stored<&RecipeGroup::radius>("radius")
        .Stored<&RecipeGroup::area>("area")
        .Stored<&RecipeGroup::columns>("columns")
        .Stored<&RecipeGroup::gap>("gap")
        .Stored<&RecipeGroup::stacked>("stacked")
        .Stored<&RecipeGroup::turn>("turn")
        .Stored<&RecipeGroup::turnBy>("turnBy");
}

void RecipePatch::Describe(TypeDescription<RecipePatch>& type)
{
    type.Stored<&RecipePatch::element>("element")
        .Stored<&RecipePatch::at>("at")
        .Stored<&RecipePatch::radius>("radius")
        .Stored<&RecipePatch::size>("size")
        .Stored<&RecipePatch::turn>("turn");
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
