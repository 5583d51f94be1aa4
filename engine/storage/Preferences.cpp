#include "engine/storage/Preferences.h"

namespace Engine {

namespace {
Preferences* currentPreferences = nullptr;
} // namespace

struct Preferences::Store { };

Preferences::Preferences()
{
    currentPreferences = this;
}
Preferences::~Preferences()
{
    currentPreferences = nullptr;
}
Preferences& Preferences::Current()
{
    return *currentPreferences;
}
void Preferences::Save()
{
}
void Preferences::WriteIfDue()
{
}
void Preferences::Abandon()
{
}

} // namespace Engine
