#pragma once

#include <array>

/// What makes a hole feel good, found by playing and measuring. Units, seconds, kilograms; a hole of diameter 1.
namespace HoleTuning {

// The opening: boxes on a grid, four more round a square as wide as the hole, and a ring that makes it round.
inline constexpr float GroundGrid = 8.0f;
inline constexpr float GroundThickness = 1.0f;
inline constexpr int RimSegments = 64;
inline constexpr float RimDepth = 3.0f;
inline constexpr float RimReach = 5.0f; // outer radius, in radii of the hole

inline constexpr float RimFriction = 0.1f; // things slip in instead of getting stuck across the opening
inline constexpr float ShaftDepth = 8.0f; // that is seen

// The camera looks down at 60 degrees with a vertical angle of 40, from this far away, by level.
inline constexpr std::array CameraDistances = {13.0f, 15.0f, 17.0f, 18.5f, 19.5f, 20.5f, 21.0f, 21.5f, 22.0f, 22.3f};

// Steering
inline constexpr float Acceleration = 30.0f;
inline constexpr std::array Speeds = {4.0f, 4.3f, 4.6f, 4.9f, 5.2f, 5.4f, 5.6f, 5.8f, 6.0f, 6.2f}; // by level
inline constexpr std::array Sizes = {1.4f, 1.9f, 2.35f, 2.65f, 2.85f, 3.05f, 3.125f, 3.2f, 3.275f, 3.3f};
inline constexpr std::array PointsToGrow = {10, 20, 100, 200, 200, 300, 400, 500, 600};
inline constexpr float GrowthTime = 0.5f;

// Waking: what comes this near to the middle is no longer part of the scenery.
inline constexpr float WakeRadius = 0.7f;

// The pull: an upright capsule through the opening.
inline constexpr float PullRadius = 0.5f;
inline constexpr float PullHeight = 3.0f;
inline constexpr float PullMiddle = -1.0f;
inline constexpr float PullPivot = -2.0f; // height of the point that everything is pulled to
inline constexpr float PullAcceleration = 1500.0f; // times the step length, and more with depth
inline constexpr float SlowestPull = 1.5f; // speed that a body has at least when it reaches the pull

// The second pull, for what hangs in the opening: grows with the time that a body has been over the hole.
inline constexpr float StuckAfter = 0.5f;
inline constexpr float StrongestAfter = 2.0f;
inline constexpr float StrongestPull = 25.0f;
inline constexpr float SinkingPull = 5.0f; // added for a body that sinks at 1 unit a second or faster

} // namespace HoleTuning
