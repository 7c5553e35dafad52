#pragma once

#include "picture_math.h"

#include <functional>
#include <vector>

/// A corner of a mesh, as the shaders read it.
struct MeshVertex {
    float place[3], normal[3], uv[2];
    float bone;   ///< which part of the body moves it; other uses are told where they are
    float stuff;  ///< a whole number that finds the colour; behind the point, 0 dark to 0.98 open to the sky
};

/// Builds a mesh from simple surfaces. Up is y, to the right x, forward −z; a unit is a metre.
class MeshBuilder {
public:
    std::vector<MeshVertex> vertices;
    std::vector<quint32> indices;

    // For what is added next
    float bone = 0, stuff = 0;
    std::function<float(float, float)> open;  ///< how much light falls there; of u and v

    using Surface = std::function<Vec3(float, float)>;
    using Mapping = std::function<Vec2(float, float)>;

    void put(Vec3 place, Vec3 normal, Vec2 uv, float light = 1);
    /// A smooth surface over u and v from 0 to 1, seen from the side on which u turns to v against the clock.
    void grid(int columns, int rows, const Surface& at, const Mapping& uv = {});
    /// Corners against the clock, from the lower left.
    void quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d, float light = 1);
    void quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d, Vec2 ua, Vec2 ub, Vec2 uc, Vec2 ud, float light = 1);
    void triangle(Vec3 a, Vec3 b, Vec3 c, float light = 1);
    void box(Vec3 low, Vec3 high, bool withBottom = false);

    /// A tube leads through rings, each with its radii to the side and upwards.
    struct Ring {
        Vec3 at;
        float wide, high;
    };
    /// Smoothly between them: 0 is the first one, 1 the last.
    static Ring ringAt(const std::vector<Ring>& rings, float part);
    enum class Ends { open, round };
    void loft(const std::vector<Ring>& rings, int around, int along, Ends ends = Ends::round,
              const Mapping& uv = {}, Vec3 side = {1, 0, 0});
    /// The same surface, to lay something upon it.
    static Surface loftSurface(const std::vector<Ring>& rings, Ends ends = Ends::round,
                               Vec3 side = {1, 0, 0});
    void rod(Vec3 from, Vec3 to, float radius, float radiusAtEnd, int around, Vec3 side = {1, 0, 0});
    void ball(Vec3 middle, Vec3 radii, int around, int down);

    /// Turns over what was added since, so that it is seen from its other side.
    void turnOver(size_t firstVertex, size_t firstIndex);
};

/// The normal of a triangle. Qt takes very short vectors for none, so they are made longer first.
Vec3 facing(Vec3 a, Vec3 b, Vec3 c);
