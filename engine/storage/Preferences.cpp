#include "engine/storage/Preferences.h"

namespace Engine {
struct Preferences::Store { };
Preferences::Preferences() = default;
Preferences::~Preferences() = default;
void Preferences::Save()
{
}
void Preferences::WriteIfDue()
{
}
} // namespace Engine
