/*
 * Simulates a small pond in which crumbs sink, fish chase and eat them, and the number of fish is
 * kept in the preferences. Pond seeds the fish from a template and then drops crumbs on a timer,
 * while fish and crumbs move themselves in their own updates. They find one another through
 * Scene::FindAll, so there is no shared list to maintain. StartPond registers the types before it
 * creates the first component.
 */
#include "samples/pond/Pond.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/math/Random.h"
#include "engine/scene/Scene.h"
#include "engine/scene/Transform.h"
#include "engine/storage/Preferences.h"
#include "engine/types/TypeModule.h"
#include "engine/types/Types.h"

#include <algorithm>
#include <cmath>

using namespace Engine;

namespace PondSample {

namespace {

constexpr float MouthSize = 0.7f;
constexpr float CrumbFood = 0.35f;
// A newborn with food 1 starves after about 16.7 seconds (1 / 0.06), and one crumb buys nearly six
// seconds more.
constexpr float HungerPerSecond = 0.06f;
constexpr float SinkPerSecond = 1.2f;
constexpr float SecondsBetweenCrumbs = 0.8f;
constexpr int FirstFish = 3;
constexpr int MostFish = 40;

// Keeps one unit away from both sides, so x lies between 1 and 59. With z at 0, distances are
// measured in one plane.
Vector3 SomewhereIn(float lowest, float highest)
{
    return {Random::Range(1.0f, Pond::Size.x - 1.0f), Random::Range(lowest, highest), 0.0f};
}

} // namespace

void Crumb::Update()
{
    const Vector3 place = GetTransform().Position() - Vector3::Up * (SinkPerSecond * Clock::FrameTime());
    GetTransform().SetPosition(place);
    if (place.y <= 0.0f)
        Scene::Destroy(GetSceneObject());
}

// Hunger is settled first, so a starved fish neither moves nor eats in that frame. A fish then
// stays with its chosen crumb until that crumb is gone, even if a nearer one appears.
void Fish::Update()
{
    food -= HungerPerSecond * Clock::FrameTime();
    if (food <= 0.0f) {
        Scene::Destroy(GetSceneObject());
        return;
    }
    const Vector3 place = GetTransform().Position();
    if (!wanted) { // Eaten by somebody else, or sunk.
        // Crumbs at a distance of 60 or more are ignored. Of two equally near, the first one found
        // wins.
        float nearest = Pond::Size.x;
        for (const Handle<Crumb>& crumb : Scene::FindAll<Crumb>()) {
            const float distance = Distance(place, crumb->GetTransform().Position());
            if (distance < nearest) {
                nearest = distance;
                wanted = crumb;
            }
        }
    }
    if (!wanted) {
        Drift();
        return;
    }
    const Vector3 target = wanted->GetTransform().Position();
    heading = target.x < place.x ? -1.0f : 1.0f;
    GetTransform().SetForward({heading, 0.0f, 0.0f});
    GetTransform().SetPosition(MoveTowards(place, target, speed * Clock::FrameTime()));
    // Measured after the move, so a fish can eat in the same frame in which it arrives.
    if (Distance(GetTransform().Position(), target) > MouthSize)
        return;
    Scene::Destroy(wanted->GetSceneObject());
    food += CrumbFood;
    // With 1.9 in its belly, a crumb makes 2.25, and the fish divides. Food is reset before the
    // copy is made, so both go on with 1. At 40 fish nobody divides and food simply keeps adding
    // up.
    if (food >= 2.0f && Pond::CountFish() < MostFish) {
        food = 1.0f;
        Scene::Copy(GetSceneObject(), GetSceneObject().Parent()).SetName(GetSceneObject().Name());
    }
}

// Without a crumb the fish idles at 0.3 of its speed, 1.2 units per second by default, and turns
// round at the edges.
void Fish::Drift()
{
    Vector3 place = GetTransform().Position();
    place.x += heading * speed * 0.3f * Clock::FrameTime();
    if (place.x <= 0.0f || place.x >= Pond::Size.x)
        heading = -heading;
    place.x = std::clamp(place.x, 0.0f, Pond::Size.x);
    GetTransform().SetPosition(place);
    GetTransform().SetForward({heading, 0.0f, 0.0f});
}

void Pond::Start()
{
    // Without a saved number there are 3 fish, and a saved 55 becomes 40. A saved 0 still yields
    // one fish through the max below, so an extinct pond starts again.
    const int fish = std::clamp(Preferences::GetInt(FishKey, FirstFish), 0, MostFish);
    const Ref<SceneObject> source = Scene::CreateTemplate("Fish");
    source->AddComponent<Fish>();
    for (int i = 0; i < std::max(fish, 1); ++i)
        Scene::Copy(source, &GetSceneObject()).GetTransform().SetPosition(SomewhereIn(2.0f, Size.y - 2.0f));
}

void Pond::Update()
{
    untilNextCrumb -= Clock::FrameTime();
    if (!isFed || untilNextCrumb > 0.0f)
        return;
    // Adding instead of assigning carries the overshoot along: at -0.1 the next crumb comes after
    // 0.7 seconds, which keeps the average rate steady.
    untilNextCrumb += SecondsBetweenCrumbs;
    SceneObject& crumb = Scene::Create("Crumb", &GetSceneObject());
    crumb.GetTransform().SetPosition(SomewhereIn(Size.y - 1.0f, Size.y - 1.0f));
    crumb.AddComponent<Crumb>();
}

void Pond::LateUpdate()
{
    Preferences::SetInt(FishKey, CountFish());
}

int Pond::CountFish()
{
    return static_cast<int>(Scene::FindAll<Fish>().size());
}

std::string Pond::Picture()
{
    // The three extra columns leave room for a whole fish at the right edge: column 60 plus three
    // characters ends at 63.
    const auto width = static_cast<size_t>(Size.x) + 3;
    const auto height = static_cast<size_t>(Size.y);
    std::vector<std::string> rows(height, std::string(width, ' '));
    const auto draw = [&](Vector3 place, std::string_view what) {
        // Row 0 is the top, so y is turned over: 15 gives row 0 and 0 gives row 15. Clamping keeps
        // the index inside the rows.
        const auto row =
            static_cast<size_t>(std::clamp(RoundToInt(Size.y - 1.0f - place.y), 0, RoundToInt(Size.y) - 1));
        const auto column = static_cast<size_t>(std::clamp(RoundToInt(place.x), 0, RoundToInt(Size.x)));
        rows[row].replace(column, what.size(), what);
    };
    // Crumbs are drawn before the fish, so a fish covers a crumb in the same cell.
    for (const Handle<Crumb>& crumb : Scene::FindAll<Crumb>())
        draw(crumb->GetTransform().Position(), ".");
    for (const Handle<Fish>& fish : Scene::FindAll<Fish>())
        draw(fish->GetTransform().Position(), fish->GetTransform().Forward().x < 0.0f ? "<><" : "><>");
    std::string picture = std::string(width, '~') + "\n";
    for (const std::string& row : rows)
        picture += row + "\n";
    return picture + std::string(width, '#') + "\n";
}

void Crumb::Describe(TypeDescription<Crumb>& type)
{
    type.Is<Component>();
}

void Fish::Describe(TypeDescription<Fish>& type)
{
    type.Is<Component>().Stored<&Fish::speed>("speed").Stored<&Fish::food>("food");
}

void Pond::Describe(TypeDescription<Pond>& type)
{
    type.Is<Component>().ExecutionOrder(10).Stored<&Pond::isFed>("isFed");
}

void StartPond()
{
    // The lookup keeps a second call from adding the module again.
    if (!Types::Find(typeid(Fish)))
        Types::AddModule("com.vudaradidave.samples.pond").Add<Crumb, Fish, Pond>();
    Scene::Create("Pond").AddComponent<Pond>();
}

} // namespace PondSample
