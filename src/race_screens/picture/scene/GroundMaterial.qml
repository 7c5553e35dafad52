import QtQuick
import QtQuick3D
import Dossard

/// In the colours of the part of the world.
SceneMaterial {
    required property Texture grain

    property TextureInput grainMap: TextureInput { texture: grain }
    property vector2d air: scene.air
    property vector3d grassInShade: scene.colours.grassInShade
    property vector3d grass: scene.colours.grass
    property vector3d dryGrass: scene.colours.dryGrass
    property vector3d soil: scene.colours.soil
    property vector3d stone: scene.colours.stone
}
