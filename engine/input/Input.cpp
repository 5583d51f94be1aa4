#include "engine/input/Input.h"

namespace Engine {
struct Input::State { };
Input::Input() = default;
Input::~Input() = default;
void Input::RunFrame()
{
}
} // namespace Engine
