#pragma once

#include "engine/ui/Button.h"
#include "foundation/EngineNames.h"

namespace Client {

/// A switch for a setting. A controller meets it through the `LifecycleBroadcaster` beside it; until then it is dead.
class IToggleButton {
public:
    virtual ~IToggleButton() = default;
    virtual void Initialize(bool isEnabled) = 0;
    virtual void Hide() = 0;

    static void Describe(TypeDescription<IToggleButton>& type);
};

class ToggleButton : public Component, public IToggleButton {
public:
    Handle<Engine::Button> button;
    /// Active exactly while the setting is off.
    Handle<SceneObject> disableIcon;

    void Initialize(bool value) override;
    void Hide() override;
    void ToggleClicked();

    static void Describe(TypeDescription<ToggleButton>& type);

protected:
    /// After the state has flipped.
    virtual void OnToggleClicked() { }

    bool isEnabled = false;

private:
    Subscription clicked;
};

} // namespace Client
