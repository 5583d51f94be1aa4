/*
 * Declares the completionist's info view and its controller on top of the shared feature info
 * classes. The view adds its type description, and the controller adds the path of the view to
 * load.
 */
#pragma once

#include "engine/types/TypeDescription.h"
#include "meta/features/FeatureInfoView.h"
#include "meta/features/FeatureInfoViewController.h"

namespace Client {

/// Tells how tokens are won and what they bring.
class CompletionistInfoView final : public FeatureInfoView {
public:
    static void Describe(TypeDescription<CompletionistInfoView>& type)
    {
        // Initialize is run by injection when the view is shown.
        type.Is<FeatureInfoView>().InjectOnShown<&CompletionistInfoView::Initialize>();
    }
};

class CompletionistInfoViewController final : public FeatureInfoViewController {
public:
    explicit CompletionistInfoViewController(Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter)
        : FeatureInfoViewController(std::move(viewPresenter), "Completionist/CompletionistInfoView")
    {
    }
};

} // namespace Client
