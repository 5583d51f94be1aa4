/*
 * Separates what callers need from a progress bar from the way it is shown. The filled version
 * sends the fraction to an image and the string to a label, and its combined setter goes through
 * the two single ones.
 */
#pragma once

#include "engine/ui/Image.h"
#include "engine/ui/TextLabel.h"
#include "foundation/EngineNames.h"

#include <string>

namespace KorvaneModules::KorvaneUI {

class ProgressBar : public Component {
public:
    /// Reads "3/10". With nothing possible the bar is empty.
    virtual void SetProgressAndText(int32_t completed, int32_t possible) = 0;
    /// 0..1.
    virtual void SetProgress(float progress) = 0;
    virtual void SetText(std::string value) = 0;

    static void Describe(TypeDescription<ProgressBar>& type);
};

class FilledProgressBar final : public ProgressBar {
public:
    // This and text have to be set before the setters are called, which use them directly.
    Handle<Engine::Image> filledImage;
    Handle<Engine::TextLabel> text;

    void SetProgressAndText(int32_t completed, int32_t possible) override;
    void SetProgress(float progress) override { filledImage->SetFillAmount(progress); }
    void SetText(std::string value) override { text->SetText(std::move(value)); }

    static void Describe(TypeDescription<FilledProgressBar>& type);
};

} // namespace KorvaneModules::KorvaneUI
