#include "presentation/dialogs/internal/AssetModel.h"

#include "assets/loading/TypeQuery.h"
#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"

#include <stdexcept>

namespace KorvaneModules::SharedViewControllers {

namespace {

template <class View> View& Instantiate(const std::string& path)
{
    const Ref<SceneObject> original = Engine::Resources::Load<SceneObject>(path);
    if (!original)
        throw std::runtime_error("There is no template " + path);
    return Engine::Scene::Copy(AssetModels::TypeQuery::FindImplementationOfTypeOnTemplate<View>(original));
}

} // namespace

Views::IBasicDialogView& AssetModel::CreateBasicDialogView()
{
    return Instantiate<Views::IBasicDialogView>("SharedViewControllers/BasicDialogView");
}

Views::ISpinnerView& AssetModel::CreateSpinnerView()
{
    return Instantiate<Views::ISpinnerView>("SharedViewControllers/SpinnerView");
}

} // namespace KorvaneModules::SharedViewControllers
