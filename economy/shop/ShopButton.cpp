/*
 * Passes the clicks of an engine button on as the shop button's own event, so that listeners need
 * only the interface.
 */
#include "economy/shop/ShopButton.h"

#include "engine/resources/ContentCheck.h"
#include "engine/types/TypeDescription.h"
#include "foundation/lifecycle/LifecycleBroadcaster.h"

namespace Client {

void ShopButton::Created()
{
    // The handler captures `this`, so its subscription is kept in the object.
    buttonClicked = button->Clicked().Subscribe([this] { clicked.Raise(); });
}

void ShopButton::Describe(TypeDescription<ShopButton>& type)
{
    type.Is<Component, IShopButton>()
        .Attribute(Engine::NeedsBeside{typeid(KorvaneModules::ComponentLifecycle::LifecycleBroadcaster)})
        .Stored<&ShopButton::button>("button");
}

} // namespace Client
