#include "presentation/tutorials/views/ViewTutorialsConfiguration.h"

#include "engine/types/TypeDescription.h"
#include "runtime/configuration/ConfigProviderAttribute.h"

namespace KorvaneModules::ViewTutorials {

void ViewTutorialsConfiguration::Describe(TypeDescription<ViewTutorialsConfiguration>& type)
{
    type.Attribute(Korvane::ConfigProviderAttribute{"ViewTutorialsConfiguration"})
        .Json<&ViewTutorialsConfiguration::BlacklistedTutorials>("BlacklistedTutorials");
}

} // namespace KorvaneModules::ViewTutorials
