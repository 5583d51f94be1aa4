#pragma once

/// Four tin robots, in the world and on a canvas: one waves on and on, one pulses, and a timeline drives two.
void StartSkeletonScene();
