/*
 * Shows an alert as a board in the middle of the screen, with a title, a message and a row of
 * buttons. The constructor fixes the scale and all rectangles for the screen size of that moment,
 * and `ButtonAt` and `Draw` both use them, so touches match the picture. `Draw` changes nothing in
 * the board: which button is highlighted or pressed is passed in each time.
 */
#include "engine/ui/internal/AlertBoard.h"

#include "engine/device/Alert.h"
#include "engine/device/Screen.h"
#include "engine/ui/internal/Outline.h"
#include "engine/ui/internal/UserInterfaceState.h"

#include <algorithm>

namespace Engine {

namespace {

// Lengths are pixels of a screen of 540 x 1168.
constexpr Vector2 DesignScreen = {540.0f, 1168.0f};
constexpr float Width = 452.0f;
constexpr float Margin = 34.0f;
constexpr float Gap = 18.0f;
constexpr float TextWidth = Width - 2.0f * Margin;
constexpr float Corner = 36.0f;
constexpr float Rim = 8.0f;
constexpr Vector2 LargestButton = {240.0f, 78.0f};
constexpr float ButtonEdge = 9.0f;
constexpr float TitleSize = 38.0f;
constexpr float MessageSize = 26.0f;
constexpr float LabelSize = 34.0f;
/// In a window that lies on its side the letters stay this much larger than its height would ask.
constexpr float LowWindowGain = 1.5f;

constexpr Color Shade = {0.09f, 0.06f, 0.2f, 0.78f};
constexpr Color RimColor = {0.48f, 0.34f, 0.85f};
constexpr Color Paper = {1.0f, 0.965f, 0.894f};
constexpr Color TitleInk = {0.23f, 0.16f, 0.39f};
constexpr Color MessageInk = {0.38f, 0.32f, 0.52f};
constexpr Color HighlightedFace = {0.33f, 0.74f, 0.16f};
constexpr Color PlainFace = {0.6f, 0.55f, 0.74f};

Rect Grown(const Rect& rect, float by)
{
    return {rect.x - by, rect.y - by, rect.width + 2.0f * by, rect.height + 2.0f * by};
}

void AddRound(UiGeometry& geometry, const Rect& rect, float radius, Color color)
{
    Outline::RoundRect(rect, radius, 1.0f).AddTo(geometry, 1.0f, rect, {0.0f, 0.0f, 1.0f, 1.0f}, color);
}

Vector2 ScreenSize()
{
    return {static_cast<float>(Screen::Width()), static_cast<float>(Screen::Height())};
}

} // namespace

// Texts are laid out at a font size of 1, so the width for wrapping is divided by the size: 384 /
// 38 lets a title line be about 10.1 wide. Wherever a text's `Size` is used, it is multiplied by
// the font size again. `font` is declared before the texts because they are built with it.
AlertBoard::AlertBoard(const Alert& alert)
    : font(UserInterface::Current().state->font)
    , title(font, alert.Title(), TextWidth / TitleSize)
    , message(font, alert.Message(), TextWidth / MessageSize)
{
    const Vector2 screen = ScreenSize();
    // Of the 2.5 gaps, one lies between title and message and the other 1.5 between message and
    // buttons.
    const float height =
        2.0f * Margin + title.Size().y * TitleSize + message.Size().y * MessageSize + 2.5f * Gap + LargestButton.y;
    // The smallest of three scales wins: by width, by height with the gain, and the one at which
    // the board and a margin above and below just fit. For a board 400 high, 1080 x 2336 gives 2,
    // 3 and 4.99, so 2; 1168 x 540 gives 2.16, 0.69 and 1.15, so 0.69.
    unit = std::min(
        {screen.x / DesignScreen.x, LowWindowGain * screen.y / DesignScreen.y, screen.y / (height + 2.0f * Margin)});
    const Vector2 half = Vector2{Width, height} * (0.5f * unit);
    board = Rect::FromMinMax(screen * 0.5f - half, screen * 0.5f + half);

    const auto count = static_cast<float>(alert.Buttons().size());
    // One button is held to 240, two get (384 - 18) / 2 = 183 each, three get 116.
    const float width = std::min(LargestButton.x, (TextWidth - Gap * (count - 1.0f)) / count) * unit;
    // Centers the row, which is all the buttons with a gap between neighbors.
    float left = board.Center().x - (width * count + Gap * unit * (count - 1.0f)) * 0.5f;
    // Both lists grow together, so `labels[i]` belongs to `buttons[i]`, in the alert's own order.
    for (const std::string& text : alert.Buttons()) {
        labels.emplace_back(font, text, 0.0f);
        buttons.push_back({left, board.y + Margin * unit, width, LargestButton.y * unit});
        left += width + Gap * unit;
    }
}

std::optional<size_t> AlertBoard::ButtonAt(Vector2 point) const
{
    for (size_t i = 0; i < buttons.size(); ++i) {
        if (buttons[i].Contains(point))
            return i;
    }
    return std::nullopt;
}

AlertBoard::Picture AlertBoard::Draw(size_t highlighted, std::optional<size_t> pressed) const
{
    // Taken before any letter is added, so that a change of the atlas at any point below is
    // noticed at the end.
    const uint32_t revision = font.AtlasRevision();
    Picture picture;
    const auto write = [&](const TextLayout& text, Vector2 center, float size, Color color) {
        text.AddLetters(picture.letters, font, center - text.Size() * (0.5f * size), size, color, true);
    };

    // Shapes are added from back to front: shade, rim, board, then the buttons.
    picture.shapes.AddQuad(Rect::FromMinMax({}, ScreenSize()), {0.0f, 0.0f, 1.0f, 1.0f}, Shade);
    // The radius grows by as much as the rectangle, so the rim is equally wide around the corners.
    AddRound(picture.shapes, Grown(board, Rim * unit), (Corner + Rim) * unit, RimColor);
    AddRound(picture.shapes, board, Corner * unit, Paper);

    const float titleHeight = title.Size().y * TitleSize * unit;
    const float messageHeight = message.Size().y * MessageSize * unit;
    // y points up, so the texts are placed downward from here.
    const float top = board.YMax() - Margin * unit;
    write(title, {board.Center().x, top - titleHeight * 0.5f}, TitleSize * unit, TitleInk);
    write(message, {board.Center().x, top - titleHeight - Gap * unit - messageHeight * 0.5f}, MessageSize * unit,
        MessageInk);

    for (size_t i = 0; i < buttons.size(); ++i) {
        // The face rests on its darker edge, and sinks into it under the finger.
        const Color color = i == highlighted ? HighlightedFace : PlainFace;
        Rect edge = buttons[i];
        Rect face = {edge.x, edge.y + ButtonEdge * unit, edge.width, edge.height - ButtonEdge * unit};
        // Without a pressed button this is never true. At a unit of 1, the face sinks by 6.3 and
        // shows 2.7 of the edge instead of 9. The edge loses the same 6.3 in height, which keeps
        // its top level with the face's.
        if (i == pressed) {
            face.y -= ButtonEdge * unit * 0.7f;
            edge.height -= ButtonEdge * unit * 0.7f;
        }
        AddRound(picture.shapes, edge, face.height * 0.45f, (color * 0.7f).WithAlpha(1.0f));
        AddRound(picture.shapes, face, face.height * 0.45f, color);
        // The size at which the label just fills the face less half a margin on either side. A
        // label 5 wide on a face of 183 gets 149 / 5 = 29.8 instead of 34. The lower limit of 1
        // keeps an empty label from dividing by zero.
        const float fitting = (face.width - Margin * unit) / std::max(labels[i].Size().x, 1.0f);
        write(labels[i], face.Center(), std::min(LabelSize * unit, fitting), Color::White);
    }
    // A texture that has grown for new letters has moved those before them.
    return font.AtlasRevision() == revision ? picture : Draw(highlighted, pressed);
}

} // namespace Engine
