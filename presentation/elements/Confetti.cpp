/*
 * Draws a shower of scraps without storing any of them. `Update` advances `age` and asks for a
 * rebuild, and `Build` works out every scrap from its random numbers and that age.
 */
#include "presentation/elements/Confetti.h"

#include "engine/core/Clock.h"
#include "engine/math/Numbers.h"
#include "engine/math/Quaternion.h"
#include "engine/math/Random.h"
#include "engine/types/TypeDescription.h"

#include <cmath>

namespace Client::UI {

namespace {

constexpr size_t ScrapCount = 110;
constexpr Vector2 ScrapSize = {44.0f, 26.0f}; // canvas units
constexpr float Sway = 50.0f; // canvas units to each side
// Seconds.
constexpr float LatestStart = 1.4f;
constexpr float ShortestFall = 1.8f;
constexpr float LongestFall = 3.4f;

} // namespace

void Confetti::Update()
{
    // The sum is 4.8 seconds. The last rebuild comes just past it, when even the latest and
    // slowest scrap has landed, so no scraps remain drawn.
    if (age > LatestStart + LongestFall)
        return;
    age += Engine::Clock::FrameTime();
    MarkDirty();
}

void Confetti::Build(Engine::UiGeometry& scraps)
{
    const Engine::Rect area = GetUiRect().GetRect();
    Engine::SeededRandom random(1); // The same numbers in each frame: a scrap is nothing but its place in the sequence.
    const auto between = [&](float from, float to) {
        return Engine::Lerp(from, to, static_cast<float>(random.NextDouble()));
    };
    // Without colors nothing is drawn, which also keeps the modulo below from dividing by zero.
    for (size_t i = 0; i < ScrapCount && !colors.empty(); ++i) {
        const float x = between(area.XMin(), area.XMax());
        const float time = age - between(0.0f, LatestStart);
        // Runs from 0 at the top to 1 at the bottom. At age 2.4 with a start at 0.4 and a fall of
        // 2.5 seconds, it is 2.0 / 2.5 = 0.8.
        const float fallen = time / between(ShortestFall, LongestFall);
        const float flutter = time * between(3.0f, 7.0f) + static_cast<float>(i);
        // Skips only after all four random draws; leaving earlier would shift the sequence and
        // make the later scraps jump.
        if (fallen < 0.0f || fallen > 1.0f)
            continue;

        // The path begins and ends 44 units outside the area. Half a scrap's diagonal is about 26,
        // so it is out of sight there at any turn.
        const Vector3 center = {x + Sway * std::sin(flutter),
            Engine::Lerp(area.YMax() + ScrapSize.x, area.YMin() - ScrapSize.x, fallen), 0.0f};
        const auto turn = Engine::Quaternion::Euler({flutter * 70.0f, 0.0f, flutter * 25.0f});
        const size_t first = scraps.vertices.size();
        scraps.AddQuad(Engine::Rect::FromMinMax(ScrapSize * -0.5f, ScrapSize * 0.5f), {}, colors[i % colors.size()]);
        // The quad was built around the origin, so turning it first and then adding `center` spins
        // it in place. Starting at `first` leaves earlier scraps alone.
        for (size_t corner = first; corner < scraps.vertices.size(); ++corner)
            scraps.vertices[corner].position = center + turn * scraps.vertices[corner].position;
    }
}

void Confetti::Describe(TypeDescription<Confetti>& type)
{
    type.Is<Graphic>().Stored<&Confetti::colors>("colors");
}

} // namespace Client::UI
