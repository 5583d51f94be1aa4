#pragma once

#include <string>

namespace Korvane {

/// Class attribute of a configuration class: the name of its module in the configuration document. The class has a
/// constructor without arguments, whose values hold for what the document leaves out.
struct ConfigProviderAttribute {
    std::string Name;
};

} // namespace Korvane
