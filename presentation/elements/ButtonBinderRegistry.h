#pragma once

#include "foundation/EngineNames.h"

#include <functional>
#include <vector>

namespace Client {

/// Knows one kind of button.
class IButtonBinder {
public:
    virtual ~IButtonBinder() = default;
    /// From now on each click calls `action`. False when the object has no button of its kind.
    virtual bool TryBind(const Handle<SceneObject>& buttonObject, const std::function<void()>& action) = 0;
};

class IButtonBinderRegistry {
public:
    virtual ~IButtonBinderRegistry() = default;
    virtual void Register(Ref<IButtonBinder> binder) = 0;
    /// Through the first binder that can. False for an object that is gone.
    virtual bool TryBind(const Handle<SceneObject>& buttonObject, const std::function<void()>& action) = 0;
};

/// Lets view code listen to whatever kind of button an object carries.
class ButtonBinderRegistry final : public IButtonBinderRegistry {
public:
    static IButtonBinderRegistry& Instance();
    /// Begins anew without binders, when the first scene has been loaded.
    static void StaticReload();

    void Register(Ref<IButtonBinder> binder) override;
    bool TryBind(const Handle<SceneObject>& buttonObject, const std::function<void()>& action) override;

    static void Describe(TypeDescription<ButtonBinderRegistry>& type);

private:
    std::vector<Ref<IButtonBinder>> binders;
};

} // namespace Client
