#include "engine/EngineTypes.h"

#include "engine/core/TypeModule.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/MeshCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/physics/SurfaceMaterial.h"
#include "engine/render/Camera.h"
#include "engine/render/Light.h"
#include "engine/render/Material.h"
#include "engine/render/Mesh.h"
#include "engine/render/MeshDrawer.h"
#include "engine/render/MeshRecipe.h"
#include "engine/render/Particles.h"
#include "engine/resources/DataAsset.h"
#include "engine/scene/Component.h"
#include "engine/scene/Transform.h"

namespace Engine {

void RegisterEngineTypes(TypeModule& module)
{
    module.Add<Component, Transform, DataAsset>();
    module.Add<SurfaceMaterial, Body, Collider, BoxCollider, SphereCollider, Axis, CapsuleCollider, MeshCollider>();
    module.Add<MeshRecipe, MeshPart, MeshRepeat, MeshShape, Texture, Mesh, Material, Blending, TextureFilter,
        TextureWrap>();
    module.Add<Camera, CameraClear, CameraKind, Light, Drawer, MeshDrawer, Particles, ParticleShape>();
}

} // namespace Engine
