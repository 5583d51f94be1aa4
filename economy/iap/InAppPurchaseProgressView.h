#pragma once

#include "composition/ISystemComposer.h"
#include "economy/iap/IPurchaseFlow.h"
#include "engine/ui/TextLabel.h"
#include "presentation/screens/CanvasView.h"
#include "presentation/screens/IViewPresenter.h"

namespace Client::InAppPurchase {

/// Covers the screen and takes all touches while a purchase is with the store.
class InAppPurchaseProgressView final : public ::KorvaneModules::CanvasViewPresentation::CanvasView {
public:
    Handle<Engine::TextLabel> label;

    void Initialize(const std::string& text) { label->SetText(text); }

    static void Describe(TypeDescription<InAppPurchaseProgressView>& type);
};

/// The game's side of real-money purchases: what the player sees meanwhile.
struct InAppPurchaseSystem final : ::KorvaneModules::SystemComposition::ISystemComposer {
    explicit InAppPurchaseSystem(Ref<::KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter);

    Ref<::KorvaneModules::InAppPurchase::IProgressViewControllerFactory> ProgressViewControllerFactory;

    static void Describe(TypeDescription<InAppPurchaseSystem>& type);
};

} // namespace Client::InAppPurchase
