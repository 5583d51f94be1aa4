/*
 * Builds the controllers that run the shop's views and holds two of them itself, for the spinner
 * and for the error message. Each of these two is a fiber routine that creates its view, shows it
 * through a PresentedView, waits frame by frame for a reason to end and then closes the view with
 * its animation. They get only the presentation and the assets, while the controller of the shop
 * itself gets the whole set of services.
 */
#include "economy/shop/internal/ControllerFactory.h"

namespace KorvaneModules::Shop {

namespace {

class ShopSpinnerViewController final : public IShopSpinnerViewController {
public:
    ShopSpinnerViewController(Ref<IShopViewPresentation> presentation, Ref<IShopAssets> assets)
        : presentation(std::move(presentation))
        , assets(std::move(assets))
    {
    }

    Fibers::Routine Run() override
    {
        // A local of the routine, so a routine that is destroyed midway still takes its view
        // along.
        PresentedView presented(presentation, assets->CreateShopSpinnerView());
        co_yield presented.Show();
        while (!shouldClose)
            co_yield Fibers::NextFrame;
        co_yield presented.Close(true);
    }
    // Only sets a flag, which Run reads once the view has been shown, so an early call doesn't cut
    // Show short.
    void CloseView() override { shouldClose = true; }

private:
    const Ref<IShopViewPresentation> presentation;
    const Ref<IShopAssets> assets;
    bool shouldClose = false;
};

class ShopErrorViewController final : public IShopErrorViewController {
public:
    ShopErrorViewController(Ref<IShopViewPresentation> presentation, Ref<IShopAssets> assets)
        : presentation(std::move(presentation))
        , assets(std::move(assets))
    {
    }

    Fibers::Routine Run() override
    {
        const Handle<IShopErrorView> view = assets->CreateShopErrorView();
        PresentedView presented(presentation, view);
        bool dismissed = false;
        // The handler writes to a local of this routine. The subscription is declared after that
        // local and so goes before it.
        const Subscription dismiss = view->Dismissed().Subscribe([&dismissed] { dismissed = true; });
        co_yield presented.Show();
        // Watches the handle too, since a view that was destroyed from elsewhere can't report a
        // dismissal any more.
        while (!dismissed && view)
            co_yield Fibers::NextFrame;
        co_yield presented.Close(true);
    }

private:
    const Ref<IShopViewPresentation> presentation;
    const Ref<IShopAssets> assets;
};

} // namespace

ControllerFactory::ControllerFactory(ShopViewServices services)
    : services(std::move(services))
{
}

Ref<IShopViewController> ControllerFactory::CreateShopViewController(bool isShowingMore)
{
    return MakeRef<ShopViewController>(services, isShowingMore);
}

Ref<IShopSpinnerViewController> ControllerFactory::CreateShopSpinnerViewController()
{
    return MakeRef<ShopSpinnerViewController>(services.presentation, services.assets);
}

Ref<IShopErrorViewController> ControllerFactory::CreateShopErrorViewController()
{
    return MakeRef<ShopErrorViewController>(services.presentation, services.assets);
}

} // namespace KorvaneModules::Shop
