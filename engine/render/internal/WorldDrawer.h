#pragma once

#include "engine/core/Ref.h"
#include "engine/math/Vector4.h"
#include "engine/render/Renderer.h"
#include "engine/render/internal/GpuMesh.h"
#include "engine/render/internal/RenderList.h"

#include <array>
#include <cstdint>
#include <map>
#include <unordered_set>
#include <vector>

namespace Engine {

class Material;
class Particles;
class Shaders;
class ShadowMap;

/// Draws what one camera sees of the world: copies of one mesh in one call, near edges fine and far ones coarse.
class WorldDrawer {
public:
    /// `simple`: for machines without graphics card.
    WorldDrawer(Shaders& shaders, bool simple);
    ~WorldDrawer();
    WorldDrawer(const WorldDrawer&) = delete;

    /// Which light shines on which layer. Before cameras draw; `shadows` null: none are drawn.
    void TakeOverLights(const std::vector<Light*>& lights, const Light* shadowedLight, const ShadowMap* shadows);
    /// The camera's frame data are bound.
    void Draw(const Camera& camera, RenderList& list, Renderer::Statistics& statistics);
    /// What a material works on when it copies a picture.
    struct Source {
        const Texture* picture;
        int pass;
    };
    /// One mesh without a light; the frame data are bound.
    void DrawOne(const Mesh& mesh, const Matrix4& placement, const Material& material, Source source,
        Renderer::Statistics& statistics);
    /// Chooses how fine the next picture is, by what all cameras together have drawn.
    void EndFrame();

private:
    struct Key {
        const Mesh* mesh;
        const Material* material;
        int subMesh;
        uint8_t light;
        bool isMirrored;

        auto operator<=>(const Key&) const = default;
    };
    struct Group {
        Key key;
        std::vector<MeshInstance> instances;
        float largest = 0.0f; // radius on the screen, pixels
    };
    /// Something seen through: drawn one by one from far to near.
    struct Pane {
        Key key;
        float distance;
        MeshInstance instance;
    };
    struct Call {
        Key key;
        size_t first;
        size_t count;
        Source source = {};
    };

    void Gather(const Camera& camera, RenderList& list);
    Key KeyOf(const Particles& effect) const;
    /// Draws it once without size. Drivers compile at the first draw, for up to a tenth of a second: better now than
    /// when the effect goes off.
    void Rehearse(const Key& key);
    void GatherParticles(const Camera& camera, const Particles& effect);
    Group& GroupOf(const Key& key);
    /// The form of the mesh that is fine enough for its size on the screen.
    const Mesh& FormFor(const Group& group, bool isOnScreen);
    void Run(const Call& call, Renderer::Statistics& statistics);
    void SetState(const Material& material, bool isMirrored);

    Shaders& shaders;
    bool simple;
    Ref<Material> usualMaterial;
    Ref<Material> usualSpot;

    std::vector<Group> groups;
    size_t groupCount = 0;
    std::map<Key, size_t> groupPlaces;
    std::vector<Pane> panes;
    std::vector<MeshInstance> instances;
    /// Triangles for a pixel of radius; lower when the last picture had too many.
    float fineness;
    size_t trianglesOfFrame = 0;
    std::map<const Mesh*, const Mesh*> lastForms;
    std::unordered_set<const Material*> rehearsed;

    std::array<uint8_t, 32> lightOfLayer{};
    unsigned instanceBuffer = 0;
    unsigned sunBuffer = 0;
};

} // namespace Engine
