/*
 * Adds the types of the interface elements to the given type module, in six groups. A new element
 * needs its header above and its name in one of the lists.
 */
#include "presentation/PresentationTypes.h"

#include "engine/render/Particles.h"
#include "engine/types/TypeModule.h"
#include "presentation/elements/ButtonBinderRegistry.h"
#include "presentation/elements/CanvasViewButtonBinderSystem.h"
#include "presentation/elements/CenteredGridLayoutGroup.h"
#include "presentation/elements/Confetti.h"
#include "presentation/elements/ElementsAnimator.h"
#include "presentation/elements/KorvaneUIScrollRect.h"
#include "presentation/elements/PressEffect.h"
#include "presentation/elements/RectSizer.h"
#include "presentation/elements/ScaleToFit.h"
#include "presentation/elements/SkeletalTracks.h"
#include "presentation/elements/SkeletonMeshParticleLink.h"
#include "presentation/elements/ToggleButton.h"
#include "presentation/elements/TweenTrack.h"
#include "presentation/elements/UIList.h"
#include "presentation/elements/ViewAnimations.h"
#include "presentation/elements/ViewBackgroundColor.h"
#include "presentation/elements/ViewButton.h"
#include "presentation/elements/ViewWithElements.h"

namespace Client::UI {

// The `using` directive reaches no further than this function and shortens names for the lists
// below.
void RegisterInterfaceElementTypes(Engine::TypeModule& module)
{
    using namespace TimelineAdditions::ViewAnimation;

    // `CenteredGridLayoutGroup` lives in the global namespace and is found from here without a
    // prefix.
    module
        .Add<ScaleToFit, PressEffect, CenteredGridLayoutGroup, Code::Modules::Client::UILayouts::KorvaneUIScrollRect>();
    module.Add<ViewElements::BaseElementAnimation, ViewElements::ElementsAnimator, ViewElements::ElementsPivot,
        ViewElements::ViewWithElements>();
    // `ButtonBinderRegistry` is listed although it is no view element: its description carries the
    // hook that empties it for the first scene. `CanvasViewButtonBinderSystem` registers its
    // binder there when it is constructed.
    module.Add<IToggleButton, ToggleButton, ViewButton, ButtonBinderRegistry, CanvasViewButtonBinderSystem, UIList>();
    // The description of `Confetti` names its `colors` as stored, and without them it draws
    // nothing.
    module.Add<Confetti, TweenAsset, TweenTrack, Views::RectSizer>();
    module.Add<TimelineAdditions::SkeletalPlayableAsset, TimelineAdditions::SkeletalTrackAsset,
        TimelineAdditions::SceneSkeletonTrackAsset, TimelineAdditions::CanvasSkeletonTrackAsset,
        SkeletonMeshParticleLink>();
    module.Add<ViewRevealAnimationAsset, CurvedViewAnimation, ScaleViewAnimation, SlidingViewAnimation,
        FadeViewAnimation, ProxyViewAnimation, ViewRevealAnimator, ViewBackGroundColorSettings, ViewBackgroundColor>();
}

} // namespace Client::UI
