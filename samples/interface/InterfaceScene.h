#pragma once

/// A piggy bank that is fed by tapping: one of each part of the interface. Needs the application.
void StartInterfaceScene();
