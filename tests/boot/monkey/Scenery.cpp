/*
 * Names a view by its class, or by its scene object when the class is just CanvasView, and finds
 * the name of the view above an object.
 */
#include "tests/boot/monkey/Scenery.h"

#include "presentation/screens/IView.h"

namespace MonkeyPlay {

using KorvaneModules::ViewFramework::IView;

std::string NameOf(const IView& view)
{
    const auto& component = dynamic_cast<const Engine::Component&>(view);
    const std::string type = Engine::SimpleTypeName(typeid(component));
    return type == "CanvasView" ? component.GetSceneObject().Name() : type;
}

std::string NameOfViewAbove(const Engine::SceneObject& object)
{
    const Engine::Handle<IView> view = object.FindAbove<IView>();
    return view ? NameOf(*view) : "";
}

} // namespace MonkeyPlay
