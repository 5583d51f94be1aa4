/*
 * Loads the tutorials asset, or makes an empty one, so that `RegisteredTutorials` has a list to
 * return.
 */
#include "presentation/tutorials/views/internal/TutorialDatabase.h"

#include "engine/resources/Resources.h"

namespace KorvaneModules::ViewTutorials {

TutorialDatabase::TutorialDatabase()
    : asset(Engine::Resources::Load<TutorialsDatabase>(TutorialsDatabase::PATH))
{
    if (!asset)
        asset = MakeRef<TutorialsDatabase>();
}

} // namespace KorvaneModules::ViewTutorials
