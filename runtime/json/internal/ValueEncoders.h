#pragma once

#include "engine/types/ValueType.h"
#include "runtime/json/internal/IEncoder.h"

namespace KorvaneModules::JSON {

/// The encoder of texts, numbers, colours, dates and free-form parts of a document; null for all other types.
const IEncoder* FindValueEncoder(const Engine::ValueType& type);
/// The way from the identity of one of those types to what is known of it; null for all others.
const Engine::ValueType* FindEncodedValueType(Engine::TypeId type);

} // namespace KorvaneModules::JSON
