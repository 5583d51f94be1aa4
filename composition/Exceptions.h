#pragma once

#include "composition/Names.h"

#include <stdexcept>
#include <vector>

namespace KorvaneModules::DI {

class Error;
class IProducer;
class ResolveStack;

/// All that went wrong in a batch.
class ResolveException final : public std::runtime_error {
public:
    explicit ResolveException(std::vector<Ref<const Error>> errors);

    const std::vector<Ref<const Error>>& Errors() const { return errors; }

private:
    std::vector<Ref<const Error>> errors;
};

/// Systems that need each other. Names the chain from the one that came up a second time.
class CyclicDependencyException final : public std::runtime_error {
public:
    CyclicDependencyException(const ResolveStack& stack, const IProducer* dependant);
};

/// A static builder whose functions don't tell what it builds.
class ReflectionGatheringException final : public std::runtime_error {
public:
    using std::runtime_error::runtime_error;
};

} // namespace KorvaneModules::DI
