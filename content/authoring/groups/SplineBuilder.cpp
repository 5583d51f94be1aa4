/*
 * Turns a few control points into samples spaced by distance along a Catmull-Rom curve. Equal
 * steps of t cover unequal lengths, so the curve is first cut into a dense polyline, which is then
 * walked while the lengths of its pieces are added up. A sample is set down when the sum reaches
 * the spacing.
 */
#include "content/authoring/groups/SplineBuilder.h"

#include <algorithm>

using Engine::Quaternion;
using Engine::Vector3;

namespace {

constexpr int StepsPerSegment = 50;

std::vector<Vector3> DensePolyline(const std::vector<Vector3>& points)
{
    std::vector<Vector3> dense;
    for (size_t i = 0; i + 1 < points.size(); ++i) {
        // At either end of the curve the missing neighbour is replaced by the end point itself, so
        // two points are enough.
        const Vector3 before = points[i == 0 ? 0 : i - 1];
        const Vector3 after = points[std::min(i + 2, points.size() - 1)];
        for (int step = 0; step < StepsPerSegment; ++step) {
            // With 50 steps t stops at 0.98; the point at 1 comes from the next segment as its
            // start, so joints aren't doubled.
            const float t = static_cast<float>(step) / StepsPerSegment;
            dense.push_back(SplineBuilder::CatmullRom(before, points[i], points[i + 1], after, t));
        }
    }
    return dense;
}

} // namespace

std::vector<SplineBuilder::SplineSample> SplineBuilder::CalculateSplinePointsLinear(
    const std::vector<Vector3>& controlPoints, float linearSpacing)
{
    if (linearSpacing <= 0.0f || controlPoints.size() < 2)
        return {};
    const std::vector<Vector3> dense = DensePolyline(controlPoints);
    std::vector<SplineSample> samples = {{dense[0], Quaternion::LookRotation(dense[0] - dense[1])}};
    float walked = 0.0f;
    for (size_t i = 1; i < dense.size(); ++i) {
        const Vector3 back = dense[i - 1] - dense[i];
        walked += back.Length();
        if (walked >= linearSpacing) {
            samples.push_back(
                {dense[i] + back.Normalized() * (walked - linearSpacing), Quaternion::LookRotation(back)});
            // The overshoot is dropped: with pieces of 0.3 and a spacing of 1, samples lie at 1.0
            // and then at 2.2, since counting restarts at 1.2.
            walked = 0.0f;
        }
    }
    return samples;
}

Vector3 SplineBuilder::CatmullRom(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
{
    const Vector3 square = 2.0f * p0 - 5.0f * p1 + 4.0f * p2 - p3;
    const Vector3 cube = 3.0f * p1 - p0 - 3.0f * p2 + p3;
    return 0.5f * (2.0f * p1 + (p2 - p0) * t + square * (t * t) + cube * (t * t * t));
}

Vector3 SplineBuilder::CatmullRomTangent(Vector3 p0, Vector3 p1, Vector3 p2, Vector3 p3, float t)
{
    const Vector3 square = 2.0f * p0 - 5.0f * p1 + 4.0f * p2 - p3;
    const Vector3 cube = 3.0f * p1 - p0 - 3.0f * p2 + p3;
    return 0.5f * ((p2 - p0) + 2.0f * square * t + 3.0f * cube * (t * t));
}
