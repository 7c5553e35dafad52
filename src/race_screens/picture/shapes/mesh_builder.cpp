#include "mesh_builder.h"

#include <algorithm>
#include <cmath>

namespace {

constexpr float longer = 500;  // times; see `facing`

/// Catmull-Rom from `b` to `c`.
template <class Value>
Value curve(Value a, Value b, Value c, Value d, float t) {
    return 0.5F * (2 * b + (c - a) * t + (2 * a - 5 * b + 4 * c - d) * (t * t) +
                   (3 * b - a - 3 * c + d) * (t * t * t));
}

}  // namespace

Vec3 facing(Vec3 a, Vec3 b, Vec3 c) {
    return Vec3::crossProduct((b - a) * longer, (c - a) * longer).normalized();
}

void MeshBuilder::put(Vec3 place, Vec3 normal, Vec2 uv, float light) {
    vertices.push_back({{place.x(), place.y(), place.z()},
                        {normal.x(), normal.y(), normal.z()},
                        {uv.x(), uv.y()},
                        bone,
                        stuff + 0.98F * within01(light)});
}

void MeshBuilder::grid(int columns, int rows, const Surface& at, const Mapping& uv) {
    const auto first = static_cast<quint32>(vertices.size());
    constexpr float step = 0.002F;
    for (int row = 0; row <= rows; ++row) {
        for (int column = 0; column <= columns; ++column) {
            const float u = static_cast<float>(column) / static_cast<float>(columns);
            const float v = static_cast<float>(row) / static_cast<float>(rows);
            const float inside = std::clamp(v, 2 * step, 1 - 2 * step);  // surfaces may end in a point
            const Vec3 across = at(u + step, inside) - at(u - step, inside);
            const Vec3 down = at(u, inside + step) - at(u, inside - step);
            put(at(u, v), Vec3::crossProduct(across * longer, down * longer).normalized(),
                uv ? uv(u, v) : Vec2(u, v), open ? open(u, v) : 1);
        }
    }
    for (int row = 0; row < rows; ++row) {
        for (int column = 0; column < columns; ++column) {
            const quint32 a = first + static_cast<quint32>(row * (columns + 1) + column), b = a + 1;
            const quint32 d = a + static_cast<quint32>(columns) + 1, c = d + 1;
            for (const quint32 index : {a, b, c, a, c, d}) indices.push_back(index);
        }
    }
}

void MeshBuilder::quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d, float light) {
    quad(a, b, c, d, {0, 1}, {1, 1}, {1, 0}, {0, 0}, light);
}

void MeshBuilder::quad(Vec3 a, Vec3 b, Vec3 c, Vec3 d, Vec2 ua, Vec2 ub, Vec2 uc, Vec2 ud, float light) {
    const auto first = static_cast<quint32>(vertices.size());
    const Vec3 normal = facing(a, b, d);
    put(a, normal, ua, light);
    put(b, normal, ub, light);
    put(c, normal, uc, light);
    put(d, normal, ud, light);
    for (const quint32 corner : {0, 1, 2, 0, 2, 3}) indices.push_back(first + corner);
}

void MeshBuilder::triangle(Vec3 a, Vec3 b, Vec3 c, float light) {
    const auto first = static_cast<quint32>(vertices.size());
    const Vec3 normal = facing(a, b, c);
    for (const Vec3 corner : {a, b, c}) put(corner, normal, {}, light);
    for (const quint32 corner : {0, 1, 2}) indices.push_back(first + corner);
}

void MeshBuilder::box(Vec3 low, Vec3 high, bool withBottom) {
    const float x0 = low.x(), y0 = low.y(), z0 = low.z(), x1 = high.x(), y1 = high.y(), z1 = high.z();
    quad({x0, y0, z1}, {x1, y0, z1}, {x1, y1, z1}, {x0, y1, z1});
    quad({x1, y0, z0}, {x0, y0, z0}, {x0, y1, z0}, {x1, y1, z0});
    quad({x1, y0, z1}, {x1, y0, z0}, {x1, y1, z0}, {x1, y1, z1});
    quad({x0, y0, z0}, {x0, y0, z1}, {x0, y1, z1}, {x0, y1, z0});
    quad({x0, y1, z1}, {x1, y1, z1}, {x1, y1, z0}, {x0, y1, z0});
    if (withBottom) quad({x0, y0, z0}, {x1, y0, z0}, {x1, y0, z1}, {x0, y0, z1});
}

MeshBuilder::Ring MeshBuilder::ringAt(const std::vector<Ring>& rings, float part) {
    const int last = static_cast<int>(rings.size()) - 1;
    const float place = within01(part) * static_cast<float>(last);
    const int from = std::min(static_cast<int>(place), last - 1);
    const float t = place - static_cast<float>(from);
    const auto ring = [&](int index) -> const Ring& { return rings[std::clamp(index, 0, last)]; };
    const MeshBuilder::Ring &a = ring(from - 1), &b = ring(from), &c = ring(from + 1), &d = ring(from + 2);
    return {curve(a.at, b.at, c.at, d.at, t), curve(a.wide, b.wide, c.wide, d.wide, t),
            curve(a.high, b.high, c.high, d.high, t)};
}

MeshBuilder::Surface MeshBuilder::loftSurface(const std::vector<Ring>& rings, Ends ends, Vec3 side) {
    return [rings, ends, side](float u, float v) {
        float shrink = 1;
        if (ends == Ends::round) {
            constexpr float end = 0.08F;
            const float inwards = std::min({v, 1 - v, end}) / end;
            shrink = std::sqrt(std::max(0.0F, 1 - (1 - inwards) * (1 - inwards)));
        }
        const Ring ring = ringAt(rings, v);
        const Vec3 way =
            (ringAt(rings, std::min(v + 0.01F, 1.0F)).at - ringAt(rings, std::max(v - 0.01F, 0.0F)).at) *
            longer;
        const Vec3 up = Vec3::crossProduct(side, way).normalized();
        const Vec3 across = Vec3::crossProduct(way, up).normalized();
        const float angle = u * 2 * pi;
        return ring.at + across * (ring.wide * shrink * std::cos(angle)) +
               up * (ring.high * shrink * std::sin(angle));
    };
}

void MeshBuilder::loft(const std::vector<Ring>& rings, int around, int along, Ends ends, const Mapping& uv,
                       Vec3 side) {
    const size_t firstVertex = vertices.size(), firstIndex = indices.size();
    grid(around, along, loftSurface(rings, ends, side), uv);
    // Which way the tube leads decides which side is out.
    const int middle = along / 2;
    const MeshVertex& probe = vertices[firstVertex + static_cast<size_t>(middle * (around + 1))];
    const Vec3 outwards = Vec3(probe.place[0], probe.place[1], probe.place[2]) -
                          ringAt(rings, static_cast<float>(middle) / static_cast<float>(along)).at;
    if (Vec3::dotProduct(outwards, {probe.normal[0], probe.normal[1], probe.normal[2]}) < 0) {
        turnOver(firstVertex, firstIndex);
    }
}

void MeshBuilder::rod(Vec3 from, Vec3 to, float radius, float radiusAtEnd, int around, Vec3 side) {
    if (std::abs(Vec3::dotProduct((to - from).normalized(), side)) > 0.9F) side = {0, 1, 0};
    const float half = (radius + radiusAtEnd) / 2;
    loft({{from, radius, radius}, {(from + to) / 2, half, half}, {to, radiusAtEnd, radiusAtEnd}}, around, 1,
         Ends::open, {}, side);
}

void MeshBuilder::ball(Vec3 middle, Vec3 radii, int around, int down) {
    grid(around, down, [=](float u, float v) {
        const float a = u * 2 * pi, b = v * pi;
        return middle + radii * Vec3(std::sin(b) * std::cos(a), std::cos(b), std::sin(b) * std::sin(a));
    });
}

void MeshBuilder::turnOver(size_t firstVertex, size_t firstIndex) {
    for (size_t k = firstVertex; k < vertices.size(); ++k) {
        for (float& part : vertices[k].normal) part = -part;
    }
    for (size_t k = firstIndex; k < indices.size(); k += 3) std::swap(indices[k + 1], indices[k + 2]);
}
