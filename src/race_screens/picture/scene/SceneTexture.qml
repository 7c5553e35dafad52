import QtQuick3D
import Dossard

/// A painting of the scene, with coarser copies for far away.
Texture {
    id: texture

    required property var scene // a PictureScene or a Hall
    required property string painting
    property bool tiled

    textureData: ScenePainting { picture: texture.scene.painting(texture.painting) }
    tilingModeHorizontal: tiled ? Texture.Repeat : Texture.ClampToEdge
    tilingModeVertical: tilingModeHorizontal
    generateMipmaps: true
    mipFilter: tiled ? Texture.Nearest : Texture.Linear // chance needs no blending, which costs time without a chip
}
