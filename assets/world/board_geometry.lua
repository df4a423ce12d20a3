-- Where things lie on the board, in board units with y up. The board is an isometric diamond: square 0 is its bottom
-- corner and play runs clockwise. Points are {x, y}; lengths along an edge are measured by their run in x.
local geometry = {
  width = 1280, height = 825,
  skyBeside = 200,  -- how far the sky goes on at either side, for surfaces wider than the world
  slope = 0.625,
  sideLength = 8, squareCount = 32,
  step = 57,  -- of a side square, along its edge
  depth = 84,  -- of every square, across its edge
  thickness = 12,
  centre = { 640, 424 },
  screenScale = 0.65,
  -- Where the code stands pieces on the squares of sides 0 to 3, from a square's origin.
  standingPoints = { [0] = { 54, 45 }, { 54, 60 }, { 79, 61 }, { 79, 49 } },
  standingRow = 21,  -- how far behind a side square's centre that point lies, clear of the name and the toll
}
geometry.edge = 2 * geometry.depth + (geometry.sideLength - 1) * geometry.step

-- The point of the board that lies at a point of the screen while the camera rests, and the reverse.
function geometry.fromScreen(x, y)
  return { 640 + (x - 400) / geometry.screenScale, 412.5 + (y - 230) / geometry.screenScale }
end

function geometry.toScreen(x, y)
  return { 400 + (x - 640) * geometry.screenScale, 230 + (y - 412.5) * geometry.screenScale }
end

-- From the middle of the board, `u` up-right and `v` up-left.
function geometry.point(u, v)
  return { geometry.centre[1] + u - v, geometry.centre[2] + (u + v) * geometry.slope }
end

-- The shape of the side squares of side 0 to 3, or of the corner that begins it, in a square's own space. A side
-- square's origin lies wherever it must for the standing point to fall on the standing row.
function geometry.shape(side, corner)
  local shape = { side = side, corner = corner, alongU = side % 2 == 1, far = side == 1 or side == 2 }
  local along = corner and geometry.depth or geometry.step
  shape.u, shape.v = shape.alongU and along or geometry.depth, shape.alongU and geometry.depth or along
  shape.centre = { geometry.depth, geometry.depth * geometry.slope + geometry.thickness }
  if not corner then
    local stand, back = geometry.standingPoints[side], geometry.standingRow
    shape.centre = { stand[1] + (shape.alongU and back or -back), stand[2] - back * geometry.slope }
  end

  -- A point of the face, from its centre: `up` the screen along the edge, and `back` across it, away from the viewer.
  function shape.spot(up, back)
    local u, v = shape.alongU and up or back, shape.alongU and back or up
    return { shape.centre[1] + u - v, shape.centre[2] + (u + v) * geometry.slope }
  end

  local a, d = along / 2, geometry.depth / 2
  shape.face = { shape.spot(-a, -d), shape.spot(a, -d), shape.spot(a, d), shape.spot(-a, d) }
  return shape
end

-- Square `index`: its `shape`, and its `origin` and `centre` on the board.
function geometry.square(index)
  local side, place = math.floor(index / geometry.sideLength), index % geometry.sideLength
  local reach = (geometry.edge - geometry.depth) / 2
  local run = place == 0 and -reach or (place - geometry.sideLength / 2) * geometry.step
  local u, v = unpack(({ { -reach, run }, { run, reach }, { reach, -run }, { -run, -reach } })[side + 1])
  local shape, centre = geometry.shape(side, place == 0), geometry.point(u, v)
  local origin = { centre[1] - shape.centre[1], centre[2] - shape.centre[2] }
  return { index = index, shape = shape, origin = origin, centre = centre }
end

return geometry
