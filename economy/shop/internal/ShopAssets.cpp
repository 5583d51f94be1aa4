/*
 * Loads the shop's item database and its views from fixed resource paths. AssetModel does the
 * loading and copies the views, ShopAssets passes them on and announces each shop view by an
 * event, and the provider reads the item identifiers out of the database.
 */
#include "economy/shop/internal/ShopAssets.h"

#include "engine/resources/Resources.h"
#include "engine/scene/Scene.h"
#include "engine/types/TypeDescription.h"

namespace Client::Shop {

namespace {

template <class View> Handle<View> CopyOf(std::string_view path)
{
    // Callers get a copy, so showing and destroying it leaves the loaded original as it is.
    const Ref<View> original = Engine::Resources::Load<View>(path);
    return original ? Handle<View>(Engine::Scene::Copy(original)) : nullptr;
}

} // namespace

Ref<IVisualShopItemDatabase> AssetModel::GetVisualShopItemDatabase() const
{
    return Engine::Resources::Load<VisualShopItemDatabase>("Shop/VisualShopItemDatabase");
}

Handle<IShopView> AssetModel::CreateShopView() const
{
    return CopyOf<IShopView>("Shop/ShopView");
}

Handle<IShopSpinnerView> AssetModel::CreateShopSpinnerView() const
{
    return CopyOf<IShopSpinnerView>("Shop/ShopSpinnerView");
}

Handle<IShopErrorView> AssetModel::CreateShopErrorView() const
{
    return CopyOf<IShopErrorView>("Shop/ShopErrorView");
}

ShopAssets::ShopAssets(Ref<IAssetModel> model)
    : model(std::move(model))
{
}

Handle<IShopView> ShopAssets::CreateShopView()
{
    const Handle<IShopView> view = model->CreateShopView();
    // Raised before the caller has the view, and also with none when the template couldn't be
    // loaded, so handlers have to check.
    shopViewCreated.Raise(view);
    return view;
}

std::vector<std::string> ShopItemStylingIdentifiersProvider::IterateIds() const
{
    const Ref<IVisualShopItemDatabase> database = AssetModel().GetVisualShopItemDatabase();
    return database ? database->IterateIds() : std::vector<std::string>();
}

void ShopItemStylingIdentifiersProvider::Describe(TypeDescription<ShopItemStylingIdentifiersProvider>& type)
{
    type.Is<IStylingIdentifiersProvider>();
}

} // namespace Client::Shop
