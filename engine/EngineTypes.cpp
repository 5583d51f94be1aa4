/*
 * Makes the engine's classes and enums known to the type module. RegisterEngineTypes adds them
 * group by group and then hands the same module to the animation types. Box and the physics mode
 * are described here by free functions, whereas classes such as Animated bring a static Describe.
 */
#include "engine/EngineTypes.h"

#include "engine/audio/AudioClip.h"
#include "engine/audio/AudioSource.h"
#include "engine/audio/SoundRecipe.h"
#include "engine/math/Box.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/Physics.h"
#include "engine/physics/SphereCollider.h"
#include "engine/physics/SurfaceMaterial.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/render/MeshDrawer.h"
#include "engine/render/MeshRecipe.h"
#include "engine/render/Particles.h"
#include "engine/render/RenderTexture.h"
#include "engine/resources/DataAsset.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"
#include "engine/types/TypeModule.h"
#include "engine/ui/Button.h"
#include "engine/ui/Canvas.h"
#include "engine/ui/EventSystem.h"
#include "engine/ui/Fade.h"
#include "engine/ui/GridLayoutGroup.h"
#include "engine/ui/HastyPressGuard.h"
#include "engine/ui/HitTester.h"
#include "engine/ui/Image.h"
#include "engine/ui/Mask.h"
#include "engine/ui/ScrollArea.h"
#include "engine/ui/Slider.h"
#include "engine/ui/TextLabel.h"
#include "engine/ui/TextureImage.h"
#include "engine/ui/Typeface.h"

namespace Engine {

static void Describe(TypeDescription<Box>& type)
{
    // The quoted names stand apart from the member pointers: renaming a C++ member leaves the
    // described name as it was, and changing the string changes it.
    type.Stored<&Box::center>("center").Stored<&Box::extents>("extents");
}

static void Describe(TypeDescription<Physics::Mode>& type)
{
    // An enumerator gets its name only through a line here, so a new mode needs one too.
    type.Value(Physics::Mode::FixedSteps, "FixedSteps")
        .Value(Physics::Mode::Update, "Update")
        .Value(Physics::Mode::Script, "Script");
}

// Order matters here: reset and first-scene hooks of registered classes are called in the order of
// registration, so moving a type that has hooks also moves its calls.
void RegisterEngineTypes(TypeModule& module)
{
    module.Add<Box, Component, Transform, DataAsset, Physics::Mode>();
    module.Add<SurfaceMaterial, Body, Collider, BoxCollider, SphereCollider, Axis, CapsuleCollider, MeshCollider>();
    module.Add<MeshRecipe, MeshPart, MeshRepeat, MeshShape, Texture, Mesh, Material, Blending, TextureFilter,
        TextureWrap>();
    module.Add<RenderTexture, Camera, CameraClear, CameraKind, Light, Drawer, MeshDrawer, Particles, ParticleShape>();
    module.Add<UiRect, Canvas, HitTester, HastyPressGuard, EventSystem, IPointerHandler, Graphic>();
    module.Add<ImageKind, FillDirection, SpriteShapeKind, SpriteShape, SpriteRecipe, Sprite, Image, TextureImage>();
    module.Add<Typeface, TextAlignment, TextLabel, ButtonAction, Button>();
    module.Add<IDragHandler, Mask, Fade, Slider, UiAxis, LayoutElement, LayoutController, FitMode, SizeFitter,
        ScrollArea>();
    module.Add<Padding, LayoutGroup, LineLayoutGroup, HorizontalLayoutGroup, VerticalLayoutGroup, GridCorner,
        GridConstraint, GridLayoutGroup>();
    module.Add<SoundWave, SoundLayer, SoundRecipe, AudioClip, AudioSource, AudioListener>();
    // Comes after the calls above, so that Component and MeshDrawer, which the descriptions of
    // Animated and SceneSkeleton name, are already in the module.
    RegisterAnimationTypes(module);
}

} // namespace Engine
