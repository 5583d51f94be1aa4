/*
 * Builds a ready object for a primitive: a named object at the top of the scene, a MeshDrawer with
 * the primitive's mesh, and a collider to match.
 */
#include "engine/physics/BoxCollider.h"
#include "engine/physics/CapsuleCollider.h"
#include "engine/physics/SphereCollider.h"
#include "engine/render/MeshDrawer.h"
#include "engine/scene/Scene.h"

#include <stdexcept>

namespace Engine {

SceneObject& Scene::Create(Primitive primitive)
{
    // Each case calls this only once the shape is known to be supported, so an unsupported one
    // throws without leaving a half-made object in the scene.
    const auto create = [primitive](const char* name) -> SceneObject& {
        SceneObject& object = Create(name);
        object.AddComponent<MeshDrawer>().SetMesh(Mesh::Of(primitive));
        return object;
    };
    switch (primitive) {
    case Primitive::Cube: {
        SceneObject& cube = create("Cube");
        cube.AddComponent<BoxCollider>();
        return cube;
    }
    case Primitive::Sphere: {
        SceneObject& sphere = create("Sphere");
        sphere.AddComponent<SphereCollider>();
        return sphere;
    }
    case Primitive::Cylinder: {
        SceneObject& cylinder = create("Cylinder");
        cylinder.AddComponent<CapsuleCollider>(); // The nearest shape that rolls.
        return cylinder;
    }
    default:
        throw std::invalid_argument("Only cubes, spheres and cylinders come with a collider");
    }
}

} // namespace Engine
