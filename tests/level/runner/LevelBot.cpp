#include "tests/level/runner/LevelBot.h"

#include "content/authoring/LevelForecast.h"
#include "engine/scene/SceneObject.h"
#include "engine/scene/Transform.h"
#include "level/hole/IHole.h"
#include "level/hole/IHoleSizeProgression.h"
#include "level/hole/PhysicalElement.h"
#include "level/runner/ILevelGoals.h"
#include "level/runner/LevelGoal.h"
#include "level/world/Element.h"
#include "level/world/IElements.h"
#include "level/world/ILevelPlayServices.h"
#include "level/world/IWorld.h"

using namespace KorvaneModules::Quarlow;
using Engine::Vector2;
using Engine::Vector3;

namespace {

constexpr Vector2 FirstTouch = {270.0f, 300.0f};
constexpr float FullDrag = 60.0f; // pixels
constexpr int Patience = 240; // frames for one thing

} // namespace

LevelBot::LevelBot(Engine::TestHost& host, const std::string& levelName)
    : host(host)
    , game(StartLevelGame(levelName))
    , finger(FirstTouch)
{
    host.Step();
    host.Step();
    host.TouchDown(FirstTouch);
}

LevelBot::~LevelBot()
{
    host.TouchUp(finger);
}

bool LevelBot::Wants(const Element& element) const
{
    const float size = game.Runner().LevelPlayServices()->HoleSizeProgression().CurrentSize();
    return element.HasElementComponent<PhysicalElement>()
        && Client::Quarlow::LevelForecast::SmallestHole(element) < size;
}

void LevelBot::ChooseTarget()
{
    const Engine::Ref<ILevelPlayServices>& services = game.Runner().LevelPlayServices();
    const Vector3 hole = services->Hole().WorldPosition();
    float best = 1e9f;
    target = nullptr;
    framesOnTarget = 0;
    for (const auto& element : services->World().Elements().IterateElements()) {
        if (!Wants(*element))
            continue;
        const Engine::Ref<Client::Quarlow::LevelGoal> goal = services->LevelGoals().GetGoal(element->Id());
        const float distance =
            Distance(element->GetTransform().Position(), hole) - (goal && !goal->IsCompleted() ? 4.0f : 0.0f);
        if (distance < best) {
            best = distance;
            target = element;
        }
    }
}

void LevelBot::Step()
{
    const Engine::Ref<ILevelPlayServices>& services = game.Runner().LevelPlayServices();
    if (!target || target->GetTransform().Position().y < -0.5f || ++framesOnTarget > Patience)
        ChooseTarget();
    Vector2 way;
    if (target) {
        const Vector3 towards = target->GetTransform().Position() - services->Hole().WorldPosition();
        way = Vector2{towards.x, towards.z} * 2.0f;
        if (way.Length() > 1.0f)
            way = way.Normalized();
    }
    finger = FirstTouch + way * FullDrag;
    host.TouchMove(finger);
    host.Step();
}

Client::Quarlow::CoreLevelRunnerState LevelBot::Play(float limit)
{
    for (int frame = 0; frame < static_cast<int>(limit * 60.0f); ++frame) {
        Step();
        if (game.Runner().State() != Client::Quarlow::CoreLevelRunnerState::Undefined)
            break;
    }
    return game.Runner().State();
}
