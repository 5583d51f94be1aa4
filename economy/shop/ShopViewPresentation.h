#pragma once

#include "economy/shop/ShopNames.h"
#include "presentation/screens/IViewPresenter.h"

namespace Client::Shop {

class IShopViewPresentationOverrider {
public:
    virtual ~IShopViewPresentationOverrider() = default;

    /// While there is one, it shows the shop's views in place of the view presenter, and always closes them animated.
    /// None at first.
    virtual const Ref<IShopViewPresentation>& Overrider() const = 0;
    virtual void SetOverrider(Ref<IShopViewPresentation> value) = 0;
};

class ShopViewPresentation final : public IShopViewPresentation, public IShopViewPresentationOverrider {
public:
    explicit ShopViewPresentation(Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter);

    const Ref<IShopViewPresentation>& Overrider() const override { return overrider; }
    void SetOverrider(Ref<IShopViewPresentation> value) override { overrider = std::move(value); }

    Fibers::Routine ShowView(Handle<IView> view) override;
    Fibers::Routine CloseAndDestroyView(Handle<IView> view, bool animate) override;
    void DiscardView(Handle<IView> view) override;

private:
    const Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
    Ref<IShopViewPresentation> overrider;
};

} // namespace Client::Shop
