#pragma once

/// The system's alert and the one on a canvas take turns, and each tells what the other was answered. Needs the
/// application.
void StartAlertScene();
