#pragma once

#include "composition/WantedInjection.h"

#include <exception>
#include <string>
#include <vector>

namespace KorvaneModules::DI {

class IProduct;
class ResolveStack;
struct ProducedType;
struct ResolveStep;

/// A fault in the wiring of the game. Collected while a batch is resolved, so that a developer sees all at once.
class Error {
public:
    virtual ~Error() = default;

    const std::string& Message() const { return message; }
    void SetMessage(std::string value) { message = std::move(value); }
    /// The steps that were open when it happened, innermost first.
    const std::string& StackDump() const { return stackDump; }
    std::string MessageWithStackDump() const { return message + "\n" + stackDump; }

protected:
    Error(const ResolveStack& stack, std::string message);

private:
    std::string stackDump;
    std::string message;
};

class MissingCandidatesError final : public Error {
public:
    MissingCandidatesError(const ResolveStack& stack, const ConsumingInjection& injection);
};

class AmbiguityError final : public Error {
public:
    AmbiguityError(const ResolveStack& stack, const ConsumingInjection& injection,
        const std::vector<const IProducer*>& candidates);
};

class ConstructionError final : public Error {
public:
    /// To be made while the error is handled: its text includes where it was thrown.
    ConstructionError(const ResolveStack& stack, const IProducer& producer, const std::exception_ptr& caught);
};

/// A system that should offer something, but has none.
class ProductHavingNullError final : public Error {
public:
    ProductHavingNullError(const ResolveStack& stack, const IProduct& product, const WantedInjection& wanted);
};

class UninitializedProduct final : public Error {
public:
    UninitializedProduct(const ResolveStack& stack, const IProduct& product, const ProducedType& output);
};

class DuplicateInstanceError final : public Error {
public:
    DuplicateInstanceError(const ResolveStack& stack, TypeId type, const ResolveStep& first);

    const TypeId instanceType;
};

} // namespace KorvaneModules::DI
