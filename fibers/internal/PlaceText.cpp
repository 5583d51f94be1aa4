/*
 * Cuts the compiler's long function signature down to the qualified name and adds the bare file
 * name and the line. The parameter list is cut off first, then whatever stands before the name.
 */
#include "fibers/internal/PlaceText.h"

#include <fmt/format.h>
#include <string_view>

namespace Fibers {

std::string PlaceText(const std::source_location& place)
{
    // The compiler writes "Fibers::Routine LevelFlow::Play(int) const [T = int]".
    std::string_view function = place.function_name();
    constexpr std::string_view anonymous = "(anonymous ";
    size_t end = function.find('(');
    // In "Fibers::Routine (anonymous namespace)::Wait(int)" the first parenthesis belongs to the
    // name, so the search goes on to the one before "int".
    while (end != std::string_view::npos && function.substr(end).starts_with(anonymous))
        end = function.find('(', end + 1);
    function = function.substr(0, end);
    size_t begin = 0;
    // The name begins after the last space outside brackets. The space in "(anonymous namespace)"
    // has depth 1 and doesn't count, nor does one between template arguments.
    for (size_t i = 0, depth = 0; i < function.size(); ++i) {
        if (function[i] == '(' || function[i] == '<')
            ++depth;
        else if (function[i] == ')' || function[i] == '>')
            --depth;
        else if (function[i] == ' ' && depth == 0)
            begin = i + 1;
    }
    std::string_view file = place.file_name();
    // Without a slash the search gives `npos`, and adding 1 wraps to 0, which keeps the whole
    // name.
    file = file.substr(file.find_last_of('/') + 1);
    return fmt::format("{} ({}:{})", function.substr(begin), file, place.line());
}

} // namespace Fibers
