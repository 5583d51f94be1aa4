/*
 * Describes the generator assets to the engine's type system, tying each stored field to a name.
 * Assets declare themselves as `DataAsset`, while the structs nested in them describe their fields
 * alone. Enums can't have member functions, so theirs are free functions in the namespace. No
 * generating happens here.
 */
#include "content/authoring/scene/GeneratorSetups.h"

#include "engine/resources/Resources.h"
#include "engine/types/TypeDescription.h"

// Stores the list of ids as its one field.
void ElementIdSet::Describe(Engine::TypeDescription<ElementIdSet>& type)
{
    type.Is<Engine::DataAsset>().Stored<&ElementIdSet::ids>("ids");
}

namespace LevelEditing {

// Finds setups by folder, so one that is kept outside `FOLDER` isn't in the result.
std::vector<Ref<LevelGeneratorSetup>> LevelGeneratorSetup::LoadAllSetups()
{
    return Engine::Resources::LoadAll<LevelGeneratorSetup>(FOLDER);
}

// Ties each value to its name; a value added to the enum needs an entry here as well.
void Describe(TypeDescription<LevelGeneratorSetup::StepType>& type)
{
    using enum LevelGeneratorSetup::StepType;
    type.Value(Squares, "Squares").Value(SquaresInShapes, "SquaresInShapes").Value(Splines, "Splines");
}

// The three values exclude one another, unlike those of `ShapeType`, so there is no call to
// `Flags`.
void Describe(TypeDescription<LevelGeneratorSetup::SplineMode>& type)
{
    using enum LevelGeneratorSetup::SplineMode;
    type.Value(Simple, "Simple")
        .Value(ConnectedToAreas, "ConnectedToAreas")
        .Value(SpawningAreasAtLeafNodes, "SpawningAreasAtLeafNodes");
}

// Marked as flags because the values are single bits that can be combined: Circle and Triangle
// together are 1 + 4 = 5. A new shape has to take the next free bit, 16, since 9 would read as
// Circle with Hexagon.
void Describe(TypeDescription<LevelGeneratorSetup::ShapeType>& type)
{
    using enum LevelGeneratorSetup::ShapeType;
    type.Flags()
        .Value(None, "None")
        .Value(Circle, "Circle")
        .Value(Square, "Square")
        .Value(Triangle, "Triangle")
        .Value(Hexagon, "Hexagon");
}

// One flat list for all types of step; which fields matter for a given `type` isn't expressed
// here. The ranges noted beside the fields in the header aren't applied either, so whoever reads a
// step must be ready for other values. The strings are separate from the member names, so renaming
// a member in C++ leaves the described name as it was.
void LevelGeneratorSetup::Step::Describe(TypeDescription<Step>& description)
{
    description.Stored<&Step::ignoreStep>("ignoreStep")
        .Stored<&Step::type>("type")
        .Stored<&Step::targetFill>("targetFill")
        .Stored<&Step::maxPasses>("maxPasses")
        .Stored<&Step::minDistance>("minDistance")
        .Stored<&Step::minSide>("minSide")
        .Stored<&Step::maxSide>("maxSide")
        .Stored<&Step::minRotation>("minRotation")
        .Stored<&Step::maxRotation>("maxRotation")
        .Stored<&Step::mirrorPairs>("mirrorPairs")
        .Stored<&Step::minNodesPerGroup>("minNodesPerGroup")
        .Stored<&Step::maxNodesPerGroup>("maxNodesPerGroup")
        .Stored<&Step::maxAngleBetweenNodes>("maxAngleBetweenNodes")
        .Stored<&Step::segmentLength>("segmentLength")
        .Stored<&Step::strandWidth>("strandWidth")
        .Stored<&Step::splineMode>("splineMode")
        .Stored<&Step::leafAreaMinSize>("leafAreaMinSize")
        .Stored<&Step::leafAreaMaxSize>("leafAreaMaxSize")
        .Stored<&Step::minSquaresOnShape>("minSquaresOnShape")
        .Stored<&Step::maxSquaresOnShape>("maxSquaresOnShape")
        .Stored<&Step::shapeType>("shapeType")
        .Stored<&Step::minShapeSquareWidth>("minShapeSquareWidth")
        .Stored<&Step::maxShapeSquareWidth>("maxShapeSquareWidth")
        .Stored<&Step::minShapeSquareDepth>("minShapeSquareDepth")
        .Stored<&Step::maxShapeSquareDepth>("maxShapeSquareDepth")
        .Stored<&Step::ignoreSquareDepth>("ignoreSquareDepth")
        .Stored<&Step::radiusMultiplier>("radiusMultiplier")
        .Stored<&Step::rotateTowardsCenterChance>("rotateTowardsCenterChance")
        .Stored<&Step::innerAreaSpawnChance>("innerAreaSpawnChance")
        .Stored<&Step::innerAreaFillMin>("innerAreaFillMin")
        .Stored<&Step::innerAreaFillMax>("innerAreaFillMax");
}

// `steps` is a list of `Step`, whose own description covers what is inside it.
void LevelGeneratorSetup::Describe(TypeDescription<LevelGeneratorSetup>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&LevelGeneratorSetup::steps>("steps")
        .Stored<&LevelGeneratorSetup::seed>("seed")
        .Stored<&LevelGeneratorSetup::minimumSupportedMapSize>("minimumSupportedMapSize");
}

// Has no `Is` call, as a pass is a plain struct held by value in its setup and not an asset of its
// own.
void LevelGenerator2Setup::Pass::Describe(TypeDescription<Pass>& type)
{
    type.Stored<&Pass::num>("num")
        .Stored<&Pass::size>("size")
        .Stored<&Pass::rotationVariance>("rotationVariance")
        .Stored<&Pass::symmetrical>("symmetrical");
}

// `symmetrical` is described here and in `Pass` too. They are two separate fields, one for the
// setup and one for each pass, and nothing here links them.
void LevelGenerator2Setup::Describe(TypeDescription<LevelGenerator2Setup>& type)
{
    type.Is<Engine::DataAsset>()
        .Stored<&LevelGenerator2Setup::seed>("seed")
        .Stored<&LevelGenerator2Setup::maxNodes>("maxNodes")
        .Stored<&LevelGenerator2Setup::minFormationSize>("minFormationSize")
        .Stored<&LevelGenerator2Setup::maxFormationSize>("maxFormationSize")
        .Stored<&LevelGenerator2Setup::positionSnap>("positionSnap")
        .Stored<&LevelGenerator2Setup::passes>("passes")
        .Stored<&LevelGenerator2Setup::symmetrical>("symmetrical")
        .Stored<&LevelGenerator2Setup::keepFormationChance>("keepFormationChance");
}

} // namespace LevelEditing
