#pragma once

namespace Engine::Tuning {

// How things behave that nobody has given a surface or a limit of their own.
inline constexpr float Friction = 0.6f;
inline constexpr float Bounciness = 0.0f;
/// Lets round things come to rest.
inline constexpr float RollingFriction = 0.01f;
inline constexpr float LightestMass = 1e-4f;
/// Radians per second. Faster spin only flickers on the screen.
inline constexpr float FastestTurn = 7.0f;

/// Below both for a while, a body goes to sleep: units and radians per second. Low, so that nothing falls asleep while
/// it still creeps over an edge.
inline constexpr float SleepSpeed = 0.08f;
inline constexpr float SleepTurn = 0.1f;

/// The part of an overlap that one step undoes. With less, the hole's edge overtakes what falls in front of it; with
/// more, large things jam.
inline constexpr float OverlapUndone = 0.5f;
/// Things that are this near count as resting on each other.
inline constexpr float ContactSlack = 0.03f;

} // namespace Engine::Tuning
