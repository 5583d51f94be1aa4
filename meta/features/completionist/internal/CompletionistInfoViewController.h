#pragma once

#include "engine/scene/Component.h"
#include "meta/features/completionist/CompletionistNames.h"
#include "presentation/screens/ViewControllerProvider.h"

namespace Client {

/// Tells how tokens are won and what they bring. On the root of its view.
class CompletionistInfoView final : public Component {
public:
    Handle<Engine::Button> closeButton;

    void Initialize();
    bool IsDone() const { return isDone; }

    static void Describe(TypeDescription<CompletionistInfoView>& type);

private:
    bool isDone = false;
    Subscription closeClicked;
};

class CompletionistInfoViewController final : public KorvaneModules::ViewControllers::IViewController {
public:
    explicit CompletionistInfoViewController(Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter);

    Fibers::Routine ShowUntilResolved() override;

private:
    const Ref<KorvaneModules::ViewPresentation::IViewPresenter> viewPresenter;
};

using CompletionistInfoViewProvider =
    KorvaneModules::ViewControllers::ViewControllerProvider<CompletionistInfoViewController>;

} // namespace Client
