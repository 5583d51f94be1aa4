#pragma once

#include "fibers/Routine.h"

#include <string>

namespace KorvaneModules::SharedViewControllers {

class IInternetHelper {
public:
    virtual ~IInternetHelper() = default;

    virtual bool HasInternet() const = 0;
    /// Takes source texts (`L::Source`), and ends when the player has dismissed it.
    virtual Fibers::Routine ShowNoInternetDialog(std::string header, std::string message, std::string buttonText) = 0;
};

} // namespace KorvaneModules::SharedViewControllers
