/*
 * Turns a map's solids into the polygons that figures walk on, with Recast for the cells and
 * Detour for the finished mesh. SurveyGround leads the way: FindRoom cuts the solids into cells
 * and keeps the places where a figure fits, outlines and polygons are drawn from these, and Fill
 * packs the polygons into the caller's mesh. Each step reads what the one before has built, so
 * their order is fixed. A step that fails ends the survey with InvalidOperation, through Require.
 */
#include "server/matches/ground/GroundSurvey.h"

#include "engine/base/Errors.h"

#include <glm/geometric.hpp>
#include <memory>
#include <recastnavigation/DetourNavMesh.h>
#include <recastnavigation/DetourNavMeshBuilder.h>
#include <recastnavigation/Recast.h>

// Solids are cut into cells; wider ones would close narrow doors.
static constexpr float CELL_WIDTH = 0.2f; // metres
static constexpr float CELL_HEIGHT = 0.1f;

// A figure, in cells.
static constexpr int RADIUS = 2;
// With CELL_HEIGHT, a figure is 1.8 m tall and climbs 0.3 m; RADIUS counts cells of CELL_WIDTH,
// which makes 0.4 m.
static constexpr int HEIGHT = 18;
static constexpr int STEP = 3;
static constexpr float LEAST_LEVEL = 0.77f; // how far up the normal of the ground points: 40 degrees

// The polygons.
static constexpr int SMALLEST_ISLAND = 64; // cells
static constexpr int MERGED_BELOW = 400;
static constexpr float EDGE_ERROR = 1.1f;
static constexpr int LONGEST_EDGE = 40;
static constexpr float HEIGHT_SAMPLES = 1.2f; // metres apart

template <class T> using Owned = std::unique_ptr<T, void (*)(T*)>;

static void Require(bool hasWorked)
{
    if (!hasWorked)
        throw InvalidOperation("The map has no ground to walk on");
}

static void AddSolid(rcContext& context, const Solid& solid, rcHeightfield& cells)
{
    for (const auto& face : Solid::FacesAround(solid.Corners))
    {
        const auto area = Solid::AreaOf(face);
        // The vector's length is left in, so the limit is scaled by it instead; a face without
        // area gives 0 > 0 and can't be walked on. Steep faces are still drawn, since they take up
        // room.
        const auto kind = area.y > LEAST_LEVEL * length(area) ? RC_WALKABLE_AREA : RC_NULL_AREA;
        // A fan around the first corner, which needs a convex face: four corners give the
        // triangles 0-1-2 and 0-2-3.
        for (std::size_t i = 2; i < face.size(); ++i)
            Require(rcRasterizeTriangle(&context, &face[0].x, &face[i - 1].x, &face[i].x, kind, cells, STEP));
    }
}

// Ledges stay: the filter for them cuts every stair, and the figure's radius is taken off them anyway.
static Owned<rcCompactHeightfield> FindRoom(rcContext& context, std::span<const Solid> solids, const Bounds& arena)
{
    int width = 0;
    int depth = 0;
    rcCalcGridSize(&arena.Low.x, &arena.High.x, CELL_WIDTH, &width, &depth);
    const Owned<rcHeightfield> cells(rcAllocHeightfield(), rcFreeHeightField);
    Require(rcCreateHeightfield(&context, *cells, width, depth, &arena.Low.x, &arena.High.x, CELL_WIDTH, CELL_HEIGHT));
    for (const auto& solid : solids)
        AddSolid(context, solid, *cells);
    // Makes low obstacles on walkable ground walkable too, such as a kerb up to STEP high. It must
    // run before the filter for headroom, or it could bring back places which that one has ruled
    // out.
    rcFilterLowHangingWalkableObstacles(&context, STEP, *cells);
    rcFilterWalkableLowHeightSpans(&context, HEIGHT, *cells);

    Owned<rcCompactHeightfield> room(rcAllocCompactHeightfield(), rcFreeCompactHeightfield);
    // The erosion keeps a figure's middle 0.4 m from walls and edges. It comes before the regions,
    // which are grown from the distances within what is left.
    Require(rcBuildCompactHeightfield(&context, HEIGHT, STEP, *cells, *room) &&
            rcErodeWalkableArea(&context, RADIUS, *room) && rcBuildDistanceField(&context, *room) &&
            rcBuildRegions(&context, *room, 0, SMALLEST_ISLAND, MERGED_BELOW));
    return room;
}

static void Fill(dtNavMesh& mesh, const rcPolyMesh& polygons, const rcPolyMeshDetail& heights)
{
    const std::vector<unsigned short> flags(polygons.npolys, 1); // one without any is never walked
    // The corners of the polygons are still counted in cells, hence cs and ch; the figure's
    // measures are wanted in metres.
    dtNavMeshCreateParams ground{.verts = polygons.verts,
                                 .vertCount = polygons.nverts,
                                 .polys = polygons.polys,
                                 .polyFlags = flags.data(),
                                 .polyAreas = polygons.areas,
                                 .polyCount = polygons.npolys,
                                 .nvp = polygons.nvp,
                                 .detailMeshes = heights.meshes,
                                 .detailVerts = heights.verts,
                                 .detailVertsCount = heights.nverts,
                                 .detailTris = heights.tris,
                                 .detailTriCount = heights.ntris,
                                 .walkableHeight = HEIGHT * CELL_HEIGHT,
                                 .walkableRadius = RADIUS * CELL_WIDTH,
                                 .walkableClimb = STEP * CELL_HEIGHT,
                                 .cs = CELL_WIDTH,
                                 .ch = CELL_HEIGHT,
                                 .buildBvTree = true};
    rcVcopy(ground.bmin, polygons.bmin);
    rcVcopy(ground.bmax, polygons.bmax);
    unsigned char* data = nullptr;
    int size = 0;
    // Detour refuses to pack a mesh without polygons, so a map with no ground raises here at the
    // latest. The flag hands the data to the mesh, which frees it.
    Require(dtCreateNavMeshData(&ground, &data, &size) && dtStatusSucceed(mesh.init(data, size, DT_TILE_FREE_DATA)));
}

void SurveyGround(std::span<const Solid> solids, const Bounds& arena, dtNavMesh& mesh)
{
    Require(!arena.IsEmpty());
    rcContext context(false);
    const auto room = FindRoom(context, solids, arena);
    const Owned<rcContourSet> outlines(rcAllocContourSet(), rcFreeContourSet);
    const Owned<rcPolyMesh> polygons(rcAllocPolyMesh(), rcFreePolyMesh);
    const Owned<rcPolyMeshDetail> heights(rcAllocPolyMeshDetail(), rcFreePolyMeshDetail);
    Require(rcBuildContours(&context, *room, EDGE_ERROR, LONGEST_EDGE, *outlines) &&
            rcBuildPolyMesh(&context, *outlines, DT_VERTS_PER_POLYGON, *polygons) &&
            rcBuildPolyMeshDetail(&context, *polygons, *room, HEIGHT_SAMPLES, CELL_HEIGHT, *heights));
    Fill(mesh, *polygons, *heights);
}
