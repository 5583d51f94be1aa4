#pragma once

/// Marks a text member that holds the name of a sprite of the interface, for tools. The game itself doesn't ask.
struct UISpriteNameAttribute { };
