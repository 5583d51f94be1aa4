#pragma once

/// Two full screens on a stack, behind a transition: one whose parts slide in round a bouncing star, and one with lists
/// inside a pager. The log tells each step of a change. Needs the application.
void StartPanelsScene();
