#pragma once

#include "foundation/EngineNames.h"

#include <memory>
#include <vector>

namespace Client {

/// A field of a view: one button as the player thinks of it, which may be several objects.
class ViewButton {
public:
    Handle<SceneObject> button;
    /// They act as the same button.
    std::vector<Handle<SceneObject>> additional;

    ViewButton() = default;
    /// A copy names the same objects, and has no handlers.
    ViewButton(const ViewButton& other);
    ViewButton& operator=(const ViewButton& other);

    /// Asking for it binds the objects that aren't bound yet; none is ever bound twice.
    Event<>& Clicked();
    /// Drops all handlers.
    void Clear();
    void InvokeClick() const;

    static void Describe(TypeDescription<ViewButton>& type);

private:
    struct Binding;
    std::shared_ptr<Binding> binding; // the buttons hold it weakly: they may outlive the view
};

} // namespace Client
