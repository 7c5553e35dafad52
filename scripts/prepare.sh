# Shared by the commands beside this folder: what they need on a Debian 12 machine, and the build.

set -euo pipefail
cd "$(dirname "${BASH_SOURCE[0]}")/.."

# Neighbouring files compile together: the fastest way from nothing. With COMPILE_IN_BATCHES=OFF each compiles on its
# own, in a build of its own: the fastest way after a change to one of them.
batches=${COMPILE_IN_BATCHES:-ON}
folder=build
[ $batches = ON ] || folder=build/single
build_type=Release

packages=(
    # The build
    g++ cmake ninja-build ccache
    # Screens and 3D scenes
    qt6-base-dev qt6-declarative-dev qt6-declarative-dev-tools qt6-svg-dev
    qml6-module-qtqml qml6-module-qtqml-models qml6-module-qtqml-workerscript
    qml6-module-qtquick qml6-module-qtquick-controls qml6-module-qtquick-layouts
    qml6-module-qtquick-shapes qml6-module-qtquick-templates qml6-module-qtquick-window
    qt6-quick3d-dev qt6-quick3d-dev-tools qt6-shadertools-dev qt6-shader-baker
    # Saved games, network, music, dates and countries in each language
    libsqlite3-dev libssl-dev qt6-multimedia-dev libicu-dev
    # The online league's tables
    libqt6sql6-sqlite libqt6sql6-psql
    # Flags, icons and letters
    iso-flags-svg fonts-material-design-icons-iconfont fonts-inter fonts-noto-core fonts-noto-ui-core fonts-noto-cjk
    # 3D without a graphics chip
    libgl1-mesa-dri
    "${extra_packages[@]}"
)
# A command that builds tests and benchmarks sets with_tests=ON before it reads this file. Players need neither.
with_tests=${with_tests:-OFF}
[ $with_tests = OFF ] || packages+=(libgtest-dev libbenchmark-dev postgresql xvfb xauth)

# Installs the packages that this machine lacks. Asks nobody, not even the network, if there are none.
install_missing() {
    local installed missing
    command -v dpkg-query >/dev/null || {
        echo "This is no Debian system. The game needs what these Debian packages hold: ${packages[*]}"
        return
    }
    installed=$(dpkg-query -W -f '${db:Status-Status} ${Package}\n' "${packages[@]}" 2>/dev/null || true)
    missing=$(printf '%s\n' "${packages[@]}" | grep -vxFf <(sed -n 's/^installed //p' <<<"$installed") || true)
    [ -n "$missing" ] || return 0

    local as_root=()
    if [ "$(id -u)" != 0 ]; then
        as_root=(sudo)
        sudo -l apt-get >/dev/null || {     # asks for the password
            echo "This machine lacks some packages. Please let an administrator run:"
            echo "apt-get update && apt-get install" $missing
            exit 1
        }
    fi
    echo "Installing, once, what this machine lacks:" $missing
    if ! "${as_root[@]}" apt-get -qq update ||
        ! "${as_root[@]}" env DEBIAN_FRONTEND=noninteractive \
            apt-get -qq -o DPkg::Lock::Timeout=300 install --no-install-recommends $missing >/dev/null; then
        echo "That did not work; the lines above say why. It needs the network: start this again when there is one."
        exit 1
    fi
}

# build [TARGET…]: everything if no target is named. Names, texts and the order of the rooms are always checked.
build() {
    local quiet=()
    [ -t 1 ] || quiet=(--quiet)
    if [ ! -f $folder/build.ninja ] ||
        { [ $with_tests = ON ] && ! grep -q ^WITH_TESTS:BOOL=ON $folder/CMakeCache.txt; }; then
        cmake -S . -B $folder -G Ninja -DCMAKE_BUILD_TYPE=$build_type -DCMAKE_MESSAGE_LOG_LEVEL=WARNING \
            -DCOMPILE_IN_BATCHES=$batches -DWITH_TESTS=$with_tests
    fi
    [ $# = 0 ] || set -- house "$@"
    ninja -C $folder "${quiet[@]}" "$@"
}

# Programs look for a private folder of the session; machines without a log-in give none.
if [ -z "${XDG_RUNTIME_DIR:-}" ]; then
    XDG_RUNTIME_DIR=$PWD/build/session
    mkdir -p -m 700 "$XDG_RUNTIME_DIR"
    export XDG_RUNTIME_DIR
fi

install_missing
