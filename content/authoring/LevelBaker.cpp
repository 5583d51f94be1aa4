/*
 * Builds the scene of a recipe, checks it and turns it into a level. Open makes the root and the
 * layout, Export reads them and Close destroys them. Bake runs these in a row, while Play leaves
 * the export to PlayLevelFromScene, which is called through the bridge. The constructor injects
 * the baker itself as that bridge, so it has to live as long as the tools use it.
 */
#include "content/authoring/LevelBaker.h"

#include "content/authoring/LevelRecipe.h"
#include "content/authoring/groups/BaseGroup.h"
#include "content/authoring/internal/LayoutBuilder.h"
#include "content/authoring/internal/LayoutCheck.h"
#include "content/authoring/internal/RecipeMap.h"
#include "content/authoring/internal/SceneExport.h"
#include "content/authoring/internal/StandIns.h"
#include "content/authoring/scene/HoleStartingPoint.h"
#include "content/authoring/utilities/BoundsUtility.h"
#include "content/ground/VisualLevelTheme.h"
#include "content/ground/VisualLevelThemeFactory.h"
#include "level/records/LevelChecker.h"

#include <fmt/format.h>
#include <stdexcept>

namespace LevelEditing {

using Engine::Scene;

namespace {

void Inject(IEditorBridge* bridge)
{
    BaseGroup::InjectEditorBridge(bridge);
    HoleStartingPoint::InjectEditorBridge(bridge);
    LevelSceneRootComponent::InjectEditorBridge(bridge);
}

} // namespace

LevelBaker::LevelBaker(IElementsDatabase& database)
    : standIns(std::make_unique<StandIns>(database))
{
    Inject(this);
}

LevelBaker::~LevelBaker()
{
    // Closes while the tools still have their bridge; once null is injected, using it throws.
    Close();
    Inject(nullptr);
}

LevelBaker::Level LevelBaker::Bake(const LevelRecipe& recipe)
{
    Open(recipe, Preview::No);
    Level level = Export();
    Close();
    return level;
}

void LevelBaker::Play(const LevelRecipe& recipe, std::function<void(Level)> play)
{
    Open(recipe, Preview::No);
    // Set after Open, whose call to Close would clear it, and before the root is enabled, so that
    // IsPlaying is true by then.
    onPlay = std::move(play);
    root->SetEnabled(true);
}

LevelSceneRootComponent& LevelBaker::Open(const LevelRecipe& recipe, Preview preview)
{
    Close();
    if (preview == Preview::Yes)
        previewTheme = ::Client::Quarlow::VisualLevelThemeFactory().Create(recipe.theme);

    SceneObject& rootObject = Scene::Create(recipe.Name());
    rootObject.SetActive(false); // until it knows its map
    root = rootObject.AddComponent<LevelSceneRootComponent>();
    root->mapData = MapOf(recipe);
    // Without a preview the root stays disabled: Bake never enables it, and Play does so once
    // onPlay is set.
    root->SetEnabled(preview == Preview::Yes);
    rootObject.SetActive(true);
    root->EnsureHole();
    // Comes after EnsureHole, since it moves the hole that the root has by then. A recipe without
    // a position leaves the hole where it is.
    if (recipe.hole)
        root->hole->GetTransform().SetPosition(BoundsUtility::GetXYZ(*recipe.hole));

    layout = Scene::Create("Layout");
    LayoutBuilder(*standIns, root->mapData.width).Build(recipe, *layout);
    return *root;
}

std::vector<LayoutFault> LevelBaker::FindFaults() const
{
    return CheckLayout(*root, *layout, *standIns);
}

LevelBaker::Level LevelBaker::Export() const
{
    std::string reasons;
    for (const LayoutFault& fault : FindFaults())
        reasons += (reasons.empty() ? "" : "\n") + fault.text;
    if (!reasons.empty())
        throw std::invalid_argument(reasons);

    // The layout is checked in the scene, the rest in the exported level, so LevelChecker only
    // sees a level whose layout had no faults.
    Level level = ExportScene(*root, *layout);
    if (const std::optional<std::string> fault = KorvaneModules::Quarlow::LevelChecker::Check(level.Get()))
        throw std::invalid_argument(*fault);
    return level;
}

void LevelBaker::Close()
{
    if (layout)
        Scene::DestroyNow(*layout);
    // The hole is reached through the root, so it goes before the root does.
    if (root && root->hole)
        Scene::DestroyNow(root->hole->GetSceneObject());
    if (root) // Not at once: it may be the one who asks.
        Scene::Destroy(root->GetSceneObject());
    previewTheme = nullptr;
    onPlay = nullptr;
}

void LevelBaker::PlayLevelFromScene(LevelSceneRootComponent&)
{
    const Level level = Export();
    // Copied because Close clears onPlay. The export comes before Close, while there is a scene to
    // read, and the call after it, so play finds no scene open.
    const std::function<void(Level)> play = onPlay;
    Close();
    play(level);
}

Ref<Engine::Material> LevelBaker::GroundMaterial() const
{
    return previewTheme ? previewTheme->mainGroundMaterial : nullptr;
}

Ref<SceneObject> LevelBaker::LevelEdgePrefab() const
{
    return previewTheme && !previewTheme->prefabs.empty() ? previewTheme->prefabs.front().prefab : nullptr;
}

IElementsDatabase& LevelBaker::HoleObjectsDatabase()
{
    return *standIns;
}

} // namespace LevelEditing
