/*
 * Reads OBJ text line by line into a mesh. `ReadObj` splits each line into words and hands them to
 * an `ObjReader`, which collects points, texture coordinates and normals as listed and turns each
 * face into triangles at once. A face can therefore only name what stands above it. Corners that
 * name the same combination share a vertex, and `Build` finally moves the vertices and sub-meshes
 * into the mesh.
 */
#include "engine/render/internal/ObjFile.h"

#include "engine/render/Mesh.h"
#include "engine/text/NumberText.h"
#include "engine/text/Text.h"

#include <algorithm>
#include <array>
#include <cmath>
#include <fmt/format.h>
#include <map>
#include <stdexcept>
#include <string>
#include <vector>

namespace Engine {

namespace {

using Words = std::vector<std::string>;

Words WordsOf(std::string line)
{
    // Without a `#`, `find` gives the largest number there is, and the minimum keeps the whole
    // line.
    line.resize(std::min(line.find('#'), line.size()));
    std::replace_if(line.begin(), line.end(), [](char c) { return c == '\t' || c == '\r'; }, ' ');
    Words words = Text::Split(line, ' ');
    std::erase(words, "");
    return words;
}

// A word that is missing, unreadable, infinite or not a number ends in the same exception, so what
// gets through is finite.
float NumberAt(const Words& words, size_t position)
{
    const std::optional<float> number =
        position < words.size() ? NumberText::ParseFloat(words[position]) : std::nullopt;
    if (!number || !std::isfinite(*number))
        throw std::invalid_argument("a number is missing");
    return *number;
}

Vector3 MirroredVector(const Words& words)
{
    return {-NumberAt(words, 1), NumberAt(words, 2), NumberAt(words, 3)};
}

/// The file counts from 1, or backwards from -1.
size_t PlaceIn(size_t count, const std::string& word)
{
    // An unreadable word counts as 0, which becomes place -1 and is refused below like other
    // numbers out of range. With 5 entries, 1 gives place 0, -1 gives 4, and 6 throws.
    const int64_t number = NumberText::ParseInt32(word).value_or(0);
    const int64_t place = number < 0 ? static_cast<int64_t>(count) + number : number - 1;
    if (place < 0 || place >= static_cast<int64_t>(count))
        throw std::invalid_argument(fmt::format("a face names \"{}\" of {}", word, count));
    return static_cast<size_t>(place);
}

class ObjReader {
public:
    void Read(const Words& words)
    {
        const std::string_view kind = words.empty() ? std::string_view() : words.front();
        if (kind == "v") {
            // The kind, three coordinates and three colour parts make seven words; with fewer, the
            // point is white.
            const bool hasColor = words.size() >= 7;
            points.push_back({MirroredVector(words),
                hasColor ? Color{NumberAt(words, 4), NumberAt(words, 5), NumberAt(words, 6)} : Color::White});
        } else if (kind == "vt") {
            spots.push_back({NumberAt(words, 1), NumberAt(words, 2)});
        } else if (kind == "vn") {
            directions.push_back(MirroredVector(words).Normalized());
        } else if (kind == "f") {
            ReadFace(words);
        } else if (kind == "usemtl" && !subMeshes.back().empty()) {
            // Only begun when the last sub-mesh has faces, so several `usemtl` lines in a row open
            // just one.
            subMeshes.emplace_back();
        }
    }

    Ref<Mesh> Build()
    {
        std::erase_if(subMeshes, [](const std::vector<uint32_t>& indices) { return indices.empty(); });
        if (subMeshes.empty())
            throw std::invalid_argument("has no faces");
        // A normal is added only for corners that name one, so equal counts mean that each vertex
        // has its own. If even one is missing, the rest no longer line up and all are computed
        // anew. Has to be asked before the vertices are moved away.
        const bool hasAllNormals = normals.size() == vertices.size();
        const Ref<Mesh> mesh = MakeRef<Mesh>();
        mesh->SetVertices(std::move(vertices));
        mesh->SetColors(std::move(colors));
        mesh->SetTextureCoordinates(std::move(textureCoordinates));
        for (size_t i = 0; i < subMeshes.size(); ++i)
            mesh->SetTriangles(std::move(subMeshes[i]), static_cast<int>(i));
        if (hasAllNormals)
            mesh->SetNormals(std::move(normals));
        else
            mesh->RecomputeNormals();
        return mesh;
    }

private:
    static constexpr size_t None = ~size_t(0);

    struct Point {
        Vector3 position;
        Color color;
    };

    // Splits the face into a fan round its first corner: corners 0, 1, 2, 3 become the triangles
    // 0, 2, 1 and 0, 3, 2. This suits faces that bulge outwards all round.
    void ReadFace(const Words& words)
    {
        if (words.size() < 4)
            throw std::invalid_argument("a face needs three corners");
        std::vector<uint32_t> corners;
        for (size_t i = 1; i < words.size(); ++i)
            corners.push_back(VertexOf(words[i]));
        // Mirrored, the corners run the other way round.
        for (size_t i = 1; i + 1 < corners.size(); ++i)
            subMeshes.back().insert(subMeshes.back().end(), {corners[0], corners[i + 1], corners[i]});
    }

    /// "point/spot/direction"; the last two may be left out.
    uint32_t VertexOf(const std::string& corner)
    {
        Words parts = Text::Split(corner, '/');
        // Fills up what was left out with empty words, so that "7" and "7//2" can be read alike.
        parts.resize(3);
        const size_t point = PlaceIn(points.size(), parts[0]);
        const size_t spot = parts[1].empty() ? None : PlaceIn(spots.size(), parts[1]);
        const size_t direction = parts[2].empty() ? None : PlaceIn(directions.size(), parts[2]);
        // The number offered is that of the next vertex, and it is kept only if the combination is
        // new. A point with two different normals thus becomes two vertices.
        const auto [entry, isNew] = known.try_emplace({point, spot, direction}, static_cast<uint32_t>(vertices.size()));
        if (isNew) {
            vertices.push_back(points[point].position);
            colors.push_back(points[point].color);
            textureCoordinates.push_back(spot == None ? Vector2::Zero : spots[spot]);
            if (direction != None)
                normals.push_back(directions[direction]);
        }
        return entry->second;
    }

    // As the file lists them.
    std::vector<Point> points;
    std::vector<Vector2> spots;
    std::vector<Vector3> directions;

    // As the mesh has them: one vertex for each combination that a face names.
    std::map<std::array<size_t, 3>, uint32_t> known;
    std::vector<Vector3> vertices;
    std::vector<Color> colors;
    std::vector<Vector2> textureCoordinates;
    std::vector<Vector3> normals;
    std::vector<std::vector<uint32_t>> subMeshes = {{}};
};

} // namespace

Ref<Mesh> ReadObj(std::string_view text)
{
    ObjReader reader;
    int number = 0;
    for (std::string& line : Text::Split(text, '\n')) {
        ++number;
        try {
            reader.Read(WordsOf(std::move(line)));
        } catch (const std::invalid_argument& error) {
            throw std::invalid_argument(fmt::format("line {}: {}", number, error.what()));
        }
    }
    // Outside the `try`, so the complaint about a text without faces carries no line number.
    return reader.Build();
}

} // namespace Engine
