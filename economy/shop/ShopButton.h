/*
 * Puts an engine button behind the interface through which the shop is opened.
 */
#pragma once

#include "economy/shop/IShopView.h"
#include "engine/ui/Button.h"

namespace Client {

/// Needs a `LifecycleBroadcaster` beside it.
class ShopButton final : public Component, public KorvaneModules::Shop::IShopButton {
public:
    Handle<Engine::Button> button;

    Event<>& Clicked() override { return clicked; }
    void Created() override;

    static void Describe(TypeDescription<ShopButton>& type);

private:
    Event<> clicked;
    // Declared after `clicked` and so destroyed before it: no click can reach an event that is
    // gone.
    Subscription buttonClicked;
};

} // namespace Client
