#pragma once

#include <stdexcept>
#include <string>
#include <string_view>

namespace KorvaneModules::JSON {

/// A record can't be written or read because of how its class is made or registered.
class JsonException : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// Two members of one class have the same key.
class DuplicateSerializableNameException final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

/// What was read can't be taken: a malformed number, one out of range, a value of the wrong kind.
class DataError final : public std::exception {
public:
    explicit DataError(std::string reason)
        : message(std::move(reason))
    {
    }
    const char* what() const noexcept override { return message.c_str(); }

    /// Puts in front where it happened; called on the way out, from the inside to the outside.
    void Within(std::string_view place)
    {
        message.insert(0, isPlaced ? "." : ": ");
        message.insert(0, place);
        isPlaced = true;
    }

private:
    std::string message;
    bool isPlaced = false;
};

} // namespace KorvaneModules::JSON
