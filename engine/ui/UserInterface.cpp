#include "engine/ui/UserInterface.h"

namespace Engine {
struct UserInterface::State { };
UserInterface::UserInterface() = default;
UserInterface::~UserInterface() = default;
void UserInterface::RouteTouches()
{
}
void UserInterface::Layout()
{
}
} // namespace Engine
