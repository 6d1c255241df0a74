# What play, test and bench share: they source this file, and build what they run.

set -euo pipefail
ROOT=$(cd "$(dirname "${BASH_SOURCE[0]}")/.." && pwd)

# Everything that building and running needs, by the names of Debian 12.
PACKAGES=(
    clang-16 libclang-rt-16-dev ccache cmake ninja-build pkg-config lld
    libboost-json1.81-dev libglm-dev libyaml-cpp-dev libpcre2-dev libsodium-dev
    libbullet-dev libsdl2-dev libsdl2-image-dev libepoxy-dev libimgui-dev libfribidi-dev
    libopenal-dev libstb-dev libcurl4-openssl-dev libenet-dev libcpp-httplib-dev libsqlite3-dev librecast-dev
    libgtest-dev libbenchmark-dev
    libegl1 libgles2 libgl1-mesa-dri
)

fail()
{
    echo "$*" >&2
    exit 1
}

# Runs a command, and shows what it printed only if it fails.
quietly()
{
    local output
    output=$("$@" 2>&1) || { echo "$output" >&2; return 1; }
}

apt_get()
{
    local command=(env DEBIAN_FRONTEND=noninteractive apt-get -y -o DPkg::Lock::Timeout=300 "$@")
    ((EUID == 0)) || command=(sudo "${command[@]}")
    quietly "${command[@]}"
}

install_packages()
{
    local installed missing=() package
    command -v apt-get >/dev/null || {
        echo "There is no apt-get here, so install these yourself (names of Debian 12): ${PACKAGES[*]}"
        return
    }
    installed=$(dpkg-query --show --showformat '${Package} ${db:Status-Status}\n' "${PACKAGES[@]}" 2>/dev/null) || true
    for package in "${PACKAGES[@]}"; do
        grep -qxF "$package installed" <<<"$installed" || missing+=("$package")
    done
    ((${#missing[@]})) || return 0

    echo "Installing packages: ${missing[*]}"
    apt_get update || echo "The package lists could not be renewed; trying those that are here."
    apt_get install --no-install-recommends "${missing[@]}" ||
        fail "Installing failed. The game needs Debian 12 with these packages: ${PACKAGES[*]}"
}

# build FOLDER TARGET [CMAKE OPTION...]: builds the target in a folder below build/.
build()
{
    local folder=$ROOT/build/$1 target=$2 progress=--quiet
    install_packages
    grep -qs '^CMAKE_CXX_COMPILER:.*clang' "$folder/CMakeCache.txt" || rm -rf "$folder" # another compiler made it
    [[ -d $folder ]] || echo "The first build takes a few minutes."
    echo "Building build/$1/$target"
    [[ -t 1 ]] && progress= # a terminal gets the one line that counts the steps
    quietly cmake -G Ninja -S "$ROOT" -B "$folder" "${@:3}" || fail "The build could not be prepared: see above."
    # Large pages spare the compiler a fifth of its time.
    GLIBC_TUNABLES=glibc.malloc.hugetlb=1 cmake --build "$folder" --target "$target" -- $progress ||
        fail "The build failed: see above."
}
