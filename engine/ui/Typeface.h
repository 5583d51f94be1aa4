#pragma once

#include "engine/resources/DataAsset.h"

#include <memory>
#include <string>

namespace Engine {

class Font;

/// A font file among the content, for labels that are to look other than the rest. Characters that it lacks come from
/// the usual fonts.
class Typeface final : public DataAsset {
public:
    /// TrueType or OpenType. Throws when the file can't be read as one.
    explicit Typeface(const std::string& file);
    ~Typeface() override;

    static void Describe(TypeDescription<Typeface>& type);

private:
    friend class TextLabel;
    std::unique_ptr<Font> font;
};

} // namespace Engine
