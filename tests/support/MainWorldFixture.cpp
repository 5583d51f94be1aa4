/*
 * Builds a small level in a test host, with the main level's services but a database of elements
 * that the test controls. The constructor loads two prefabs, AddElement appends more, and
 * MakeLevel writes a level's JSON, in which Object describes the things placed. Build makes the
 * services through Prepare and then the world, after which Elements can find what stands in it.
 * The destructor tears the services down if there are any.
 */
#include "tests/support/MainWorldFixture.h"

#include "assets/objects/PersistentObjectPool.h"
#include "content/ground/VisualLevelThemeFactory.h"
#include "engine/physics/Body.h"
#include "engine/physics/BoxCollider.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "fibers/EnumeratorResult.h"
#include "level/boosters/IBoosters.h"
#include "level/goals/ILevelGoals.h"
#include "level/world/Element.h"
#include "level/world/PhysicalElement.h"

#include <fmt/format.h>

using namespace KorvaneModules::PersistentObjectPooling;
using namespace KorvaneModules::Quarlow;
using Engine::MakeRef;
using Engine::Ref;
using Engine::Scene;

namespace {

// Hands out the fixture's own database whatever name is asked for, so prefabs from AddElement are
// in it too. Only Load gives a result; LoadAsync returns no routine and doesn't touch the result
// it was passed.
class Loader final : public IElementsDatabaseLoader {
public:
    explicit Loader(Ref<IElementsDatabase> database)
        : database(std::move(database))
    {
    }
    Ref<IElementsDatabase> Load(std::string_view) override { return database; }
    Fibers::Routine LoadAsync(std::string, Ref<Fibers::EnumeratorResult<Ref<IElementsDatabase>>>) override
    {
        return nullptr;
    }

private:
    Ref<IElementsDatabase> database;
};

} // namespace

MainWorldFixture::MainWorldFixture(const Engine::TestHost::Options& options)
    : host(options)
    , database(MakeRef<HoleObjectsDatabase>())
{
    for (const char* name : {"Apple", "Crate"})
        database->prefabs.push_back(Engine::Resources::Load<Element>(std::string("Elements/") + name));
}

MainWorldFixture::~MainWorldFixture()
{
    if (services)
        services->TearDown();
}

Ref<QuarlowLevel> MainWorldFixture::MakeLevel(int size, const std::string& objects)
{
    const auto level = MakeRef<QuarlowLevel>();
    level->SetName("Test");
    // Doubled braces are literal ones for fmt. {0} is the size, {1} half of it and {2} the
    // objects, so a size of 10 gives 10 for w and h, and 5 for x and z. Several objects must be
    // separated by commas, since they are put into the array as they are.
    level->levelDataJSON = fmt::format(R"({{"sd": {{
        "map": {{"_type_": "map", "s": true, "w": {0}, "h": {0}, "t": [], "hp": {{"x": {1}, "y": 0, "z": {1}}}}},
        "meta": {{"_type_": "meta", "d": 0, "t": 0, "th": 0, "n": 42}},
        "time": {{"_type_": "time", "t": 90}},
        "goals": {{"_type_": "goals", "g": [{{"id": "Apple", "ga": 1}}]}},
        "los": {{"_type_": "los", "objs": [{2}]}}
    }}, "s": -1}})",
        size, static_cast<float>(size) * 0.5f, objects);
    return level;
}

// The id and the components go into the JSON without escaping, so the components must be JSON
// already, with commas between them.
std::string MainWorldFixture::Object(std::string_view id, float x, float z, std::string_view components)
{
    return fmt::format(
        R"({{"id": "{}", "p": {{"x": {}, "y": 0, "z": {}}}, "r": {{"x": 0, "y": 0, "z": 0}}, "c": [{}]}})", id, x, z,
        components);
}

Engine::SceneObject& MainWorldFixture::AddElement(const std::string& id)
{
    const Ref<Engine::SceneObject> object = Scene::CreateTemplate("QL__" + id);
    auto& element = object->AddComponent<Element>();
    // This id is what a level's JSON names; the prefix is only in the object's name. "Pear" makes
    // an object QL__Pear with the id Pear.
    element.id = id;
    database->prefabs.push_back(PartOf(object, element));
    return *object;
}

void MainWorldFixture::Prepare(const Ref<QuarlowLevel>& level)
{
    const auto pools = MakeRef<PersistentObjectPoolsCache>(MakeRef<PersistentObjectPoolLocations>(),
        MakeRef<PersistentObjectPoolTracker>(MakeRef<PersistentObjectPoolTrackingStatus>()));
    services = MakeRef<::Client::Quarlow::MainLevelPlayServices>(level, "normal", nullptr, pools,
        MakeRef<Loader>(database), MakeRef<::Client::Quarlow::VisualLevelThemeFactory>());
}

void MainWorldFixture::Build(const Ref<QuarlowLevel>& level)
{
    Prepare(level);
    // BuildWorld takes the services, so Prepare has to come first.
    World().BuildWorld(level, services);
}

std::vector<Engine::Handle<Element>> MainWorldFixture::Elements(const std::string& id)
{
    std::vector<Engine::Handle<Element>> found;
    for (const auto& element : World().ElementsRoot().GetSceneObject().FindAllBelow<Element>()) {
        if (element->Id() == id)
            found.push_back(element);
    }
    return found;
}
