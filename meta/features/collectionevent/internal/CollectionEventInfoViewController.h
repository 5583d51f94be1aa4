/*
 * Adapts the shared feature info view to the collection event: the view type is a FeatureInfoView
 * that is initialized when shown, and the controller hands its base the presenter and the path of
 * the template, leaving the showing to the base.
 */
#pragma once

#include "engine/types/TypeDescription.h"
#include "meta/features/FeatureInfoView.h"
#include "meta/features/FeatureInfoViewController.h"

namespace Client {

/// Tells what to do with the special items, and what they bring.
class CollectionEventInfoView final : public FeatureInfoView {
public:
    static void Describe(TypeDescription<CollectionEventInfoView>& type)
    {
        type.Is<FeatureInfoView>().InjectOnShown<&CollectionEventInfoView::Initialize>();
    }
};

class CollectionEventInfoViewController final : public FeatureInfoViewController {
public:
    explicit CollectionEventInfoViewController(Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter)
        : FeatureInfoViewController(std::move(viewPresenter), "CollectionEvent/CollectionEventInfoView")
    {
    }
};

} // namespace Client
