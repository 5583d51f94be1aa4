#pragma once

#include "engine/types/TypeInfo.h"

#include <memory>
#include <string>
#include <string_view>

namespace Engine {

/// Fields as a content file writes them, not yet given to an object: for tools, which read strictly and may learn the
/// class only later. A record that stores one of these finds in it all keys that aren't its own.
class AuthoredFields {
public:
    /// Both throw `std::invalid_argument` when it is no JSON object.
    static AuthoredFields OfText(std::string_view text);
    static AuthoredFields OfFile(const std::string& path);

    bool IsEmpty() const;
    bool Has(std::string_view field) const;
    /// Writes them into an object of exactly that class. Throws `std::invalid_argument` with a line for each fault.
    void Fill(const TypeInfo& info, void* object) const;

private:
    friend class AuthoredFile;
    struct Text;

    std::shared_ptr<const Text> text; // null: no fields
};

} // namespace Engine
