/*
 * Describes the tutorial configuration to the type system: its provider name and its one JSON
 * field. `TutorialBlacklistedChecker` compares the entries with definition names by string
 * equality, so spelling and case must match exactly.
 */
#include "presentation/tutorials/views/ViewTutorialsConfiguration.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"
#include "runtime/schema/SchemaAttributes.h"

namespace KorvaneModules::ViewTutorials {

void ViewTutorialsConfiguration::Describe(TypeDescription<ViewTutorialsConfiguration>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"ViewTutorialsConfiguration"})
        .Json<&ViewTutorialsConfiguration::BlacklistedTutorials>("BlacklistedTutorials",
            JsonSchemaGeneration::DescriptionAttribute{"Name of the tutorials that will be prevented from showing."});
}

} // namespace KorvaneModules::ViewTutorials
