#include "core/util/Noise.h"

#include <cstdint>
#include <glm/geometric.hpp>
#include <glm/vec3.hpp>

// Space is cut into cubes that are skewed along their diagonal, and each cube into six tetrahedra. A place takes its
// number from the four corners of the tetrahedron around it, each of which has a gradient of its own.

static constexpr double SKEW = 1.0 / 3;
static constexpr double UNSKEW = 1.0 / 6;

static constexpr glm::dvec3 GRADIENTS[] = {{1, 1, 0},  {-1, 1, 0},  {1, -1, 0}, {-1, -1, 0}, {1, 0, 1},  {-1, 0, 1},
                                           {1, 0, -1}, {-1, 0, -1}, {0, 1, 1},  {0, -1, 1},  {0, 1, -1}, {0, -1, -1}};

/// All bytes in an arbitrary order, which mixes the coordinates of a corner.
static constexpr uint8_t PERMUTATION[] = {
    151, 160, 137, 91,  90,  15,  131, 13,  201, 95,  96,  53,  194, 233, 7,   225, 140, 36,  103, 30,  69,  142,
    8,   99,  37,  240, 21,  10,  23,  190, 6,   148, 247, 120, 234, 75,  0,   26,  197, 62,  94,  252, 219, 203,
    117, 35,  11,  32,  57,  177, 33,  88,  237, 149, 56,  87,  174, 20,  125, 136, 171, 168, 68,  175, 74,  165,
    71,  134, 139, 48,  27,  166, 77,  146, 158, 231, 83,  111, 229, 122, 60,  211, 133, 230, 220, 105, 92,  41,
    55,  46,  245, 40,  244, 102, 143, 54,  65,  25,  63,  161, 1,   216, 80,  73,  209, 76,  132, 187, 208, 89,
    18,  169, 200, 196, 135, 130, 116, 188, 159, 86,  164, 100, 109, 198, 173, 186, 3,   64,  52,  217, 226, 250,
    124, 123, 5,   202, 38,  147, 118, 126, 255, 82,  85,  212, 207, 206, 59,  227, 47,  16,  58,  17,  182, 189,
    28,  42,  223, 183, 170, 213, 119, 248, 152, 2,   44,  154, 163, 70,  221, 153, 101, 155, 167, 43,  172, 9,
    129, 22,  39,  253, 19,  98,  108, 110, 79,  113, 224, 232, 178, 185, 112, 104, 218, 246, 97,  228, 251, 34,
    242, 193, 238, 210, 144, 12,  191, 179, 162, 241, 81,  51,  145, 235, 249, 14,  239, 107, 49,  192, 214, 31,
    181, 199, 106, 157, 184, 84,  204, 176, 115, 121, 50,  45,  127, 4,   150, 254, 138, 236, 205, 93,  222, 114,
    67,  29,  24,  72,  243, 141, 128, 195, 78,  66,  215, 61,  156, 180};

static int Permute(int number)
{
    return PERMUTATION[number & 255];
}

/// Rounds down, but takes a whole number that isn't positive to the one below.
static int FastFloor(double value)
{
    return static_cast<int>(value) - (value > 0 ? 0 : 1);
}

/// What a corner adds at a place, given by its offset from the corner.
static double Contribution(const glm::ivec3& corner, const glm::dvec3& offset)
{
    const double reach = 0.6 - offset.x * offset.x - offset.y * offset.y - offset.z * offset.z;
    if (reach < 0)
        return 0;
    const int gradient = Permute(corner.x + Permute(corner.y + Permute(corner.z))) % 12;
    return reach * reach * (reach * reach) * glm::dot(GRADIENTS[gradient], offset);
}

float Noise::GetNoise(double x, double y, double z)
{
    const double skew = (x + y + z) * SKEW;
    const glm::ivec3 cube(FastFloor(x + skew), FastFloor(y + skew), FastFloor(z + skew));
    const double unskew = (cube.x + cube.y + cube.z) * UNSKEW;
    const glm::dvec3 place = glm::dvec3(x, y, z) - (glm::dvec3(cube) - unskew);

    // From the first corner to the last, the edges go along the largest coordinate first and along the smallest last.
    const bool xy = place.x >= place.y;
    const bool yz = place.y >= place.z;
    const bool xz = place.x >= place.z;
    const glm::ivec3 corners[] = {
        {0, 0, 0}, {xy && xz, !xy && yz, !xz && !yz}, {xy || xz, !xy || yz, !xz || !yz}, {1, 1, 1}};

    double sum = 0;
    for (int i = 0; i < 4; ++i)
        sum += Contribution(cube + corners[i], place - glm::dvec3(corners[i]) + i * UNSKEW);
    return (static_cast<float>(sum) * 32 + 1) * 0.5f;
}
