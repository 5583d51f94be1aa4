#pragma once

/// Adds the packages of this room to the type registry.
void RegisterFoundationTypes();
