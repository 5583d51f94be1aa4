#pragma once

/// A ground with 300 things of all sizes, and a hole to steer. Needs the application.
void StartHoleScene();
