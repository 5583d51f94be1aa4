#pragma once

#include <string>
#include <vector>

namespace KorvaneModules::ViewTutorials {

/// One line for each thing that a definition of the database names in vain: a condition, a model, an event handler, a
/// view, a step's content or a path in its view; and one for each that has no `persistId`.
std::vector<std::string> CheckShippedTutorials();

} // namespace KorvaneModules::ViewTutorials
