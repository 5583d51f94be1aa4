#pragma once

// How authoring tools change the size of what they lay out.

class ICircleResizable {
public:
    virtual ~ICircleResizable() = default;
    virtual float Radius() const = 0;
    virtual void ApplyChanges(float radius) = 0;
};

class IRectangleResizable {
public:
    virtual ~IRectangleResizable() = default;
    virtual float Depth() const = 0;
    virtual float Width() const = 0;
    virtual void ApplyChanges(float width, float depth) = 0;
};
