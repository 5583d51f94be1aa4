#pragma once

#include <string_view>

namespace KorvaneModules::SharedViewControllers {

/// Tells the player to wait, and for what.
class ISpinnerViewController {
public:
    virtual ~ISpinnerViewController() = default;

    virtual void ShowView(std::string_view message) = 0;
    virtual void UpdateMessage(std::string_view message) = 0;
    virtual void CloseView() = 0;
};

} // namespace KorvaneModules::SharedViewControllers
