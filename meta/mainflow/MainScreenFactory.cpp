/*
 * Keeps a set of services and makes a new MainScreen from it at each call.
 */
#include "meta/mainflow/MainScreenFactory.h"

#include "meta/mainflow/MainScreen.h"

namespace Client::MainFlow {

MainScreenFactory::MainScreenFactory(MainScreenServices services)
    : services(std::move(services))
{
}

Ref<MainScreen> MainScreenFactory::Create() const
{
    return MakeRef<MainScreen>(services);
}

} // namespace Client::MainFlow
