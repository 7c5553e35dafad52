/*
 * Fills the vertex and index buffers of two kinds of Qt Quick 3D geometry. A `SceneMesh` picks a
 * builder by its kind once QML has set it up, and uploads the result a single time. A `GroundMesh`
 * begins with a triangle without area and signs on with its scene's stream; from then on `show`
 * and `hide` change what it holds. A piece's vertices go to the mesh and to its `verge` alike,
 * each with its own indices. Both classes share `describe`, so their vertex types must begin with
 * the same 40 bytes.
 */
#include "scene_shapes.h"

#include <algorithm>
#include <cmath>

namespace {

/// Lies on the ground; its shader stretches it.
MeshBuilder shadeMesh() {
    MeshBuilder mesh;
    mesh.quad({-1, 0, 0}, {1, 0, 0}, {1, 0, 1}, {-1, 0, 1});
    return mesh;
}

/// The ways out of a box, which its shader makes the outline of its shadow. None looks straight to a side.
MeshBuilder castMesh() {
    MeshBuilder mesh;
    constexpr int ways = 24;
    for (int way = 0; way < ways; ++way) {
        // The half step keeps the ways off the axes: they lie 15 degrees apart from 7.5 on, so
        // those nearest to 90 are 82.5 and 97.5.
        const float angle = (static_cast<float>(way) + 0.5F) * 2 * pi / ways;
        mesh.put({std::cos(angle), 0, std::sin(angle)}, {0, 1, 0}, {});
    }
    for (quint32 way = 1; way + 1 < ways; ++way) {
        for (const quint32 corner : {0U, way, way + 1}) mesh.indices.push_back(corner);
    }
    return mesh;
}

/// Around a hall, a unit wide and high, seen from inside.
MeshBuilder hallWallMesh() {
    MeshBuilder mesh;
    mesh.grid(96, 1, [](float u, float v) {
        const float a = u * 2 * pi;
        return Vec3(std::sin(a), 1 - v, -std::cos(a));
    });
    return mesh;
}

/// Drops of rain or flakes of snow, each with a place of its own from 0 to 1.
MeshBuilder fallMesh() {
    MeshBuilder mesh;
    constexpr int drops = 3000;
    for (int drop = 0; drop < drops; ++drop) {
        const Vec3 place(chanceAt(drop, 200), chanceAt(drop, 201), chanceAt(drop, 202));
        const auto first = static_cast<quint32>(mesh.vertices.size());
        // The four corners share one place and differ only in uv, so a drop has no area until it
        // is spread by that uv.
        for (const Vec2 corner : {Vec2(-1, -1), Vec2(1, -1), Vec2(1, 1), Vec2(-1, 1)})
            mesh.put(place, {0, 1, 0}, corner);
        for (const quint32 corner : {0, 1, 2, 0, 2, 3}) mesh.indices.push_back(first + corner);
    }
    return mesh;
}

MeshBuilder waterMesh() {
    MeshBuilder mesh;
    mesh.quad({-1, 0, 1}, {1, 0, 1}, {1, 0, -1}, {-1, 0, -1});
    return mesh;
}

/// All around, a unit wide. Tells its shader the way around, and the height over the horizon.
MeshBuilder skyMesh() {
    MeshBuilder mesh;
    // v = 0 is the upper edge at 0.75 and v = 1 the lower one at -0.35, so the sky reaches below
    // the horizon.
    const auto height = [](float v) { return mix(-0.35F, 0.75F, 1 - v); };
    mesh.grid(
        48, 6,
        [=](float u, float v) {
            const float a = (u - 0.5F) * 2 * pi;
            return Vec3(std::sin(a), height(v), -std::cos(a));
        },
        [=](float u, float v) { return Vec2(u, height(v)); });
    return mesh;
}

using Attribute = QQuick3DGeometry::Attribute;

/// Both kinds of vertices begin alike.
void describe(QQuick3DGeometry& geometry, int stride) {
    geometry.setStride(stride);
    geometry.setPrimitiveType(QQuick3DGeometry::PrimitiveType::Triangles);
    // Offsets in bytes: three floats of place, three of normal, then two for each uv. They must
    // change along with the vertex types.
    geometry.addAttribute(Attribute::PositionSemantic, 0, Attribute::F32Type);
    geometry.addAttribute(Attribute::NormalSemantic, 12, Attribute::F32Type);
    geometry.addAttribute(Attribute::TexCoord0Semantic, 24, Attribute::F32Type);
    geometry.addAttribute(Attribute::TexCoord1Semantic, 32, Attribute::F32Type);
    geometry.addAttribute(Attribute::IndexSemantic, 0, Attribute::U32Type);
}

// Copies the bytes, so the vector may go afterwards. Items must be plain data.
template <class Item>
QByteArray bytesOf(const std::vector<Item>& items) {
    return {reinterpret_cast<const char*>(items.data()), static_cast<qsizetype>(items.size() * sizeof(Item))};
}

}  // namespace

MeshBuilder SceneMesh::build() const {
    // Kinds that take arguments come first, as the rows of the table hold functions without any.
    if (kind_ == "rider") return riderMesh(coarseness_, {woman_, timeTrial_, isNearBy_});
    if (kind_ == "person") return spectatorMesh(coarseness_);
    if (kind_ == "spruce") return spruceMesh(coarseness_);
    if (kind_ == "broadleaf") return broadleafMesh(coarseness_);
    if (kind_ == "palm") return palmMesh(coarseness_);
    if (kind_ == "rock") return rockMesh(coarseness_);
    struct MeshRow {
        const char* kind;
        MeshBuilder (*build)();
    };
    constexpr std::array rows = {
        MeshRow{"flag", flagMesh},  //
        MeshRow{"tuft", tuftMesh},
        MeshRow{"barrier", barrierMesh},
        MeshRow{"arch", archMesh},
        MeshRow{"sign", signMesh},
        MeshRow{"house", houseMesh},
        MeshRow{"hall", hallMesh},
        MeshRow{"church", churchMesh},
        MeshRow{"minaret", minaretMesh},
        MeshRow{"easternHouse", easternHouseMesh},
        MeshRow{"pagoda", pagodaMesh},
        MeshRow{"wall", wallMesh},
        MeshRow{"bunting", buntingMesh},
        MeshRow{"camper", camperMesh},
        MeshRow{"tent", tentMesh},
        MeshRow{"motorbike", motorbikeMesh},
        MeshRow{"shade", shadeMesh},
        MeshRow{"cast", castMesh},
        MeshRow{"fall", fallMesh},
        MeshRow{"water", waterMesh},
        MeshRow{"sky", skyMesh},
        MeshRow{"car", carMesh},
        MeshRow{"teamCar", teamCarMesh},
        MeshRow{"teamNames", teamNamesMesh},
        MeshRow{"pole", poleMesh},
        MeshRow{"hallWall", hallWallMesh},
        MeshRow{"billboard", billboardMesh},
        MeshRow{"bike", bikeMesh},
        MeshRow{"props", propsMesh},
    };
    const auto* row = std::ranges::find_if(rows, [this](const MeshRow& each) { return kind_ == each.kind; });
    Q_ASSERT(row != rows.end());
    return row->build();
}

void SceneMesh::componentComplete() {
    QQuick3DGeometry::componentComplete();
    // The properties from QML are set by now, which they are not in the constructor. Changing them
    // later builds nothing anew.
    const MeshBuilder mesh = build();
    describe(*this, sizeof(MeshVertex));
    setVertexData(bytesOf(mesh.vertices));
    setIndexData(bytesOf(mesh.indices));
    // Starts inside out, so that the first vertex replaces both ends on each axis.
    QVector3D low(1e9F, 1e9F, 1e9F), high = -low;
    for (const MeshVertex& vertex : mesh.vertices) {
        for (int k = 0; k < 3; ++k) {
            low[k] = std::min(low[k], vertex.place[k]);
            high[k] = std::max(high[k], vertex.place[k]);
        }
    }
    // Instances spread beyond the single mesh: a reach of (10, 5, 10) gives a box from (-10, -5,
    // -10) to (10, 5, 10) instead.
    if (reach_.isNull())
        setBounds(low, high);
    else
        setBounds(-reach_, reach_);
}

GroundMesh::~GroundMesh() {
    // The stream was given a plain pointer to this mesh. If the scene has gone first, the QPointer
    // is null.
    if (scene_) scene_->stream().remove(this);
}

void GroundMesh::componentComplete() {
    QQuick3DGeometry::componentComplete();
    describe(*this, sizeof(GroundVertex));
    addAttribute(Attribute::ColorSemantic, 40, Attribute::F32Type);
    // An empty geometry crashes, even unseen.
    setVertexData(bytesOf(std::vector<GroundVertex>(1)));
    setIndexData(bytesOf(std::vector<quint32>(3)));
    // Comes last, so that layout and buffers are there before a piece arrives. A verge without a
    // scene is not added; its owner fills it.
    if (scene_) scene_->stream().add(this, isRoad_ ? SceneryKey::road : SceneryKey::land);
}

void GroundMesh::show(const SceneryKey& key, const SceneryPiece& piece) {
    key_ = key;
    isShown_ = true;
    middle_ = (piece.low + piece.high) / 2;
    soil_ = piece.soil;
    lay(piece, piece.indices);
    // The verge gets only buffers and bounds. Its own `isShown`, `soil` and `middle` stay as they
    // were, so look at its owner's.
    if (verge_) verge_->lay(piece, piece.vergeIndices);
    emit changed();
}

void GroundMesh::lay(const SceneryPiece& piece, const QByteArray& indices) {
    setVertexData(piece.vertices);
    setIndexData(indices);
    setBounds(piece.low, piece.high);
    update();
}

void GroundMesh::hide() {
    // Hiding twice emits nothing the second time. The buffers stay filled, so whoever draws the
    // mesh must heed `isShown`.
    if (!isShown_) return;
    isShown_ = false;
    emit changed();
}

#include "moc_scene_shapes.cpp"
