#pragma once

#include <string_view>

/// Base of the classes that hold a feature's commands for the debug console.
class BaseCommandHandler {
public:
    /// Under the console's name.
    static void Log(std::string_view message);

protected:
    BaseCommandHandler() = default;
    ~BaseCommandHandler() = default;
};
