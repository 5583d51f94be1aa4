/*
 * Makes an asset of a font file: the loader refuses an empty `Besides`, builds the font from it
 * and names the result.
 */
#include "engine/ui/Typeface.h"

#include "engine/resources/internal/AssetKinds.h"
#include "engine/types/TypeDescription.h"
#include "engine/ui/internal/Font.h"

#include <stdexcept>

namespace Engine {

Typeface::Typeface(const std::string& file)
    : font(std::make_unique<Font>(file))
{
}

// Defined here, where `Font` is complete; the `unique_ptr` couldn't destroy a type that is only
// declared.
Typeface::~Typeface() = default;

void Typeface::Describe(TypeDescription<Typeface>& type)
{
    type.Is<DataAsset>();
}

AnyRef LoadTypeface(const AuthoredFile& file)
{
    if (file.Besides().empty())
        throw std::runtime_error("there is no TrueType or OpenType file of that name");
    const Ref<Typeface> typeface = MakeRef<Typeface>(file.Besides());
    typeface->SetName(file.Name());
    return typeface;
}

} // namespace Engine
